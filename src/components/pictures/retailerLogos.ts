import albertsons from '../../assets/Retailers/albertsons.png'
import aliexpress from '../../assets/Retailers/aliexpress.png'
import amazon from '../../assets/Retailers/amazon.png'
import bed_bath_and_beyond from '../../assets/Retailers/bed_bath_and_beyond.png'
import bestbuy from '../../assets/Retailers/best_buy.png'
import bjs_wholesale from '../../assets/Retailers/bjs_wholesale_club.png'
import chewy from '../../assets/Retailers/chewy.png'
import costco from '../../assets/Retailers/costco.png'
import cvs from '../../assets/Retailers/cvs.png'
import dicks_sporting_goods from '../../assets/Retailers/dicks_sporting_goods.png'
import dollargeneral from '../../assets/Retailers/dollar_general.png'
import dollar_tree from '../../assets/Retailers/dollar_tree.png'
import dominos_pizza from '../../assets/Retailers/dominos.png'
import door_dash from '../../assets/Retailers/door_dash.png'
import drizly from '../../assets/Retailers/drizly.png'
import family_dollar from '../../assets/Retailers/family_dollar.png'
import food_lion from '../../assets/Retailers/food_lion.png'
import giant_eagle from '../../assets/Retailers/giant_eagle.png'
import grubhub from '../../assets/Retailers/grubhub.png'
import heb from '../../assets/Retailers/heb.png'
import home_depot from '../../assets/Retailers/home_depot.png'
import hyvee from '../../assets/Retailers/hyvee.png'
import instacart from '../../assets/Retailers/instacart.png'
import kohls from '../../assets/Retailers/kohls.png'
import kroger from '../../assets/Retailers/kroger.png'
import lowes from '../../assets/Retailers/lowes.png'
import macys from '../../assets/Retailers/macys.png'
import nike from '../../assets/Retailers/nike.png'
import postmates from '../../assets/Retailers/postmates.png'
import publix from '../../assets/Retailers/publix.png'
import rite_aid from '../../assets/Retailers/riteaid.png'
import sams_club from '../../assets/Retailers/sams_club.png'
import seamless from '../../assets/Retailers/seamless.png'
import sephora from '../../assets/Retailers/sephora.png'
import shein from '../../assets/Retailers/shein.png'
import shipt from '../../assets/Retailers/shipt.png'
import shoprite from '../../assets/Retailers/shop_rite.png'
import staples from '../../assets/Retailers/staples.png'
import starbucks from '../../assets/Retailers/starbucks.png'
import taco_bell from '../../assets/Retailers/taco_bell.png'
import target from '../../assets/Retailers/target.png'
import tj_maxx from '../../assets/Retailers/tj_maxx.png'
import ubereats from '../../assets/Retailers/uber_eats.png'
import ulta from '../../assets/Retailers/ulta.png'
import walgreens from '../../assets/Retailers/walgreens.png'
import walmart from '../../assets/Retailers/walmart.png'
import wegmans from '../../assets/Retailers/wegmans.png'
import type { ForRetailers } from '../../utils/retailers/retailers'

/** By retailer key. A retailer without a logo is not in it. */
export const RETAILER_LOGOS: ForRetailers<number> = {
  amazon,
  walmart,
  walgreens,
  kroger,
  target,
  publix,
  bestbuy,
  ubereats,
  starbucks,
  instacart,
  dollargeneral,
  costco,
  dollar_tree,
  food_lion,
  heb,
  home_depot,
  kohls,
  lowes,
  sams_club,
  taco_bell,
  cvs,
  chewy,
  family_dollar,
  door_dash,
  hyvee,
  wegmans,
  giant_eagle,
  shoprite,
  rite_aid,
  macys,
  bjs_wholesale,
  staples,
  nike,
  sephora,
  dicks_sporting_goods,
  bed_bath_and_beyond,
  shipt,
  seamless,
  grubhub,
  drizly,
  ulta,
  postmates,
  tj_maxx,
  dominos_pizza,
  shein,
  aliexpress,
  albertsons,
}
