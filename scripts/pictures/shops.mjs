import { app, font, png, server, svg } from './tools.mjs'

// Shops: letter, disc, and the letter's colour where it is not white
function mark([text, disc, ink = '#FFFFFF']) {
  const path = font.getPath(text, 0, 0, /[acms]/.test(text) ? 78 : 64),
    box = path.getBoundingBox()
  const move = `translate(${48 - (box.x1 + box.x2) / 2} ${48 - (box.y1 + box.y2) / 2})`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 96 96"><circle cx="48" cy="48" r="48" fill="${disc}"/><path transform="${move}" d="${path.toPathData(2)}" fill="${ink}"/></svg>`
}

const shops = {
  amazon: ['a', '#232F3E', '#FFA726'],
  walmart: ['W', '#0053E2', '#FFC220'],
  target: ['T', '#CC0000'],
  starbucks: ['S', '#00704A'],
  kroger: ['K', '#084999'],
  door_dash: ['D', '#FF3008'],
  sams_club: ['S', '#0067A0'],
  costco: ['C', '#E31837'],
  instacart: ['i', '#0A7A3B', '#FFB36B'],
  publix: ['P', '#3B7F3E'],
  chewy: ['c', '#1C49C2'],
  uber_eats: ['U', '#142328', '#06C167'],
  shop_rite: ['S', '#D9141E', '#FFDD33'],
  wegmans: ['W', '#46543F'],
  sephora: ['S', '#0E0E0E'],
  ulta: ['U', '#E8592B'],
  grubhub: ['G', '#E56A05'],
  shipt: ['s', '#12805C', '#B9F5CF'],
  seamless: ['S', '#F2552C'],
  walgreens: ['W', '#E01837'],
  best_buy: ['B', '#0046BE', '#FFE000'],
  dollar_general: ['D', '#FFCB05', '#0E0E0E'],
  drizly: ['D', '#C9284B'],
  cvs: ['C', '#CC0000'],
  home_depot: ['H', '#F96302'],
  lowes: ['L', '#012169'],
  kohls: ['K', '#7A1F4B'],
  staples: ['S', '#B5121B'],
  macys: ['m', '#E21A2C'],
  dollar_tree: ['D', '#2C8A3A'],
  food_lion: ['F', '#004B8D', '#FFC72C'],
  family_dollar: ['F', '#E4572E'],
  dominos: ['D', '#006491'],
  taco_bell: ['T', '#702082'],
  heb: ['H', '#DC1E35'],
  bjs_wholesale_club: ['B', '#C8102E'],
  hyvee: ['H', '#A80F2B'],
  riteaid: ['R', '#143C8B'],
  giant_eagle: ['G', '#B3122A', '#FFD34E'],
  tj_maxx: ['T', '#8E1B2E'],
  bed_bath_and_beyond: ['B', '#223C7E'],
  dicks_sporting_goods: ['D', '#00573F'],
  nike: ['N', '#111111'],
  postmates: ['P', '#202125', '#FFDF18'],
  shein: ['S', '#EDEDED', '#0E0E0E'],
  aliexpress: ['A', '#E8381F', '#FFE3BD'],
  albertsons: ['A', '#00529F'],
}

for (const [name, shop] of Object.entries(shops)) await png(svg(mark(shop)), `${app}/Retailers/${name}.png`)
await png(svg(mark(['P', '#003087'])), `${app}/Objects/paypal.png`)
await png(svg(mark(['H', '#0B5C7A'])).resize(152), `${server}/harbor-credit-union.png`)
