import alarm from '../../assets/Objects/alarm.png'
import bags from '../../assets/Objects/bags.png'
import balloon from '../../assets/Objects/balloon.png'
import bank from '../../assets/Objects/bank.png'
import bolt from '../../assets/Objects/bolt.png'
import camera from '../../assets/Objects/camera.png'
import car from '../../assets/Objects/car.png'
import card from '../../assets/Objects/card.png'
import CardBack from '../../assets/Objects/CardBack.png'
import cards from '../../assets/Objects/cards.png'
import cart from '../../assets/Objects/cart.png'
import cash from '../../assets/Objects/cash.png'
import chart from '../../assets/Objects/chart.png'
import check from '../../assets/Objects/check.png'
import checkStatus from '../../assets/Objects/checkStatus.png'
import chip from '../../assets/Objects/chip.png'
import Clubs from '../../assets/Objects/Clubs.png'
import coin from '../../assets/Objects/coin.png'
import coinPurple from '../../assets/Objects/coinPurple.png'
import ColorSort from '../../assets/Objects/ColorSort.png'
import diamond from '../../assets/Objects/diamond.png'
import Diamonds from '../../assets/Objects/Diamonds.png'
import die from '../../assets/Objects/die.png'
import dollar from '../../assets/Objects/dollar.png'
import errorStatus from '../../assets/Objects/errorStatus.png'
import exclaim from '../../assets/Objects/exclaim.png'
import fire from '../../assets/Objects/fire.png'
import GameBoard from '../../assets/Objects/GameBoard.jpg'
import gift from '../../assets/Objects/gift.png'
import giftCard from '../../assets/Objects/giftCard.png'
import heart from '../../assets/Objects/heart.png'
import heartGold from '../../assets/Objects/heartGold.png'
import Hearts from '../../assets/Objects/Hearts.png'
import hourglass from '../../assets/Objects/hourglass.png'
import joypad from '../../assets/Objects/joypad.png'
import joypadGold from '../../assets/Objects/joypadGold.png'
import laptop from '../../assets/Objects/laptop.png'
import letters from '../../assets/Objects/letters.png'
import lock from '../../assets/Objects/lock.png'
import mail from '../../assets/Objects/mail.png'
import map from '../../assets/Objects/map.png'
import megaphone from '../../assets/Objects/megaphone.png'
import MemoryMatch from '../../assets/Objects/MemoryMatch.png'
import money from '../../assets/Objects/money.png'
import party from '../../assets/Objects/party.png'
import paypal from '../../assets/Objects/paypal.png'
import phone from '../../assets/Objects/phone.png'
import pig from '../../assets/Objects/pig.png'
import pin from '../../assets/Objects/pin.png'
import pointer from '../../assets/Objects/pointer.png'
import puzzle from '../../assets/Objects/puzzle.png'
import receipt from '../../assets/Objects/receipt.png'
import search from '../../assets/Objects/search.png'
import shield from '../../assets/Objects/shield.png'
import shoe from '../../assets/Objects/shoe.png'
import SolitaireSprint from '../../assets/Objects/SolitaireSprint.png'
import spade from '../../assets/Objects/spade.png'
import Spades from '../../assets/Objects/Spades.png'
import sparkles from '../../assets/Objects/sparkles.png'
import squareLogo from '../../assets/Objects/squareLogo.png'
import star from '../../assets/Objects/star.png'
import SupportAdgemTile from '../../assets/Objects/SupportAdgemTile.jpg'
import SupportNativeGamesTile from '../../assets/Objects/SupportNativeGamesTile.jpg'
import SupportNativeOffersTile from '../../assets/Objects/SupportNativeOffersTile.jpg'
import SupportRevuTile from '../../assets/Objects/SupportRevuTile.jpg'
import target from '../../assets/Objects/target.png'
import trophy from '../../assets/Objects/trophy.png'
import warning from '../../assets/Objects/warning.png'
import wizard from '../../assets/Objects/wizard.png'
import WordGrid from '../../assets/Objects/WordGrid.png'
import ZuviDedudIred from '../../assets/Objects/ZuviDedudIred.jpg'
import ZuviRarozUrud from '../../assets/Objects/ZuviRarozUrud.jpg'

/** Every picture of `assets/Objects`, by the name of its file. */
export const PICTURES = {
  alarm,
  bags,
  balloon,
  bank,
  bolt,
  camera,
  car,
  card,
  CardBack,
  cards,
  cart,
  cash,
  chart,
  check,
  checkStatus,
  chip,
  Clubs,
  coin,
  coinPurple,
  ColorSort,
  diamond,
  Diamonds,
  die,
  dollar,
  errorStatus,
  exclaim,
  fire,
  GameBoard,
  gift,
  giftCard,
  heart,
  heartGold,
  Hearts,
  hourglass,
  joypad,
  joypadGold,
  laptop,
  letters,
  lock,
  mail,
  map,
  megaphone,
  MemoryMatch,
  money,
  party,
  paypal,
  phone,
  pig,
  pin,
  pointer,
  puzzle,
  receipt,
  search,
  shield,
  shoe,
  SolitaireSprint,
  spade,
  Spades,
  sparkles,
  squareLogo,
  star,
  SupportAdgemTile,
  SupportNativeGamesTile,
  SupportNativeOffersTile,
  SupportRevuTile,
  target,
  trophy,
  warning,
  wizard,
  WordGrid,
  ZuviDedudIred,
  ZuviRarozUrud,
}

export type PictureName = keyof typeof PICTURES
