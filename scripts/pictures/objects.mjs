import sharp from 'sharp'
import { tint } from './tint.mjs'
import { app, emoji, inMiddle, png } from './tools.mjs'

// 3D emoji in the brand's two hues: the emoji's code, then the options for `tint`.
const objects = {
  alarm: ['23f0'],
  bags: ['1f6cd-fe0f'],
  balloon: ['1f388', 'purple'],
  bank: ['1f3e6'],
  bolt: ['26a1', 'gold'],
  camera: ['1f4f7'],
  car: ['1f697'],
  card: ['1f4b3', 'purple'],
  cards: ['1f0cf'],
  cart: ['1f6d2'],
  cash: ['1f4b5'],
  chart: ['1f4ca'],
  check: ['2705', 'purple'],
  diamond: ['1f48e', 'purple'],
  die: ['1f3b2'],
  dollar: ['1f4b2', 'purple'],
  exclaim: ['2757', 'gold'],
  fire: ['1f525', 'gold'],
  gift: ['1f381'],
  heart: ['2764-fe0f', 'purple'],
  heartGold: ['2764-fe0f', 'gold'],
  hourglass: ['23f3'],
  joypad: ['1f3ae'],
  joypadGold: ['1f3ae', 'gold'],
  laptop: ['1f4bb'],
  letters: ['1f520', 'purple'],
  lock: ['1f512', 'both', -20],
  mail: ['1f4e7'],
  map: ['1f5fa-fe0f'],
  megaphone: ['1f4e3', 'both', -20],
  money: ['1f4b0'],
  party: ['1f389'],
  phone: ['1f4f1'],
  pig: ['1f416', 'purple'],
  pin: ['1f4cd', 'purple'],
  pointer: ['1f446'],
  puzzle: ['1f9e9', 'purple'],
  receipt: ['1f9fe'],
  search: ['1f50d'],
  shield: ['1f6e1-fe0f', 'purple'],
  shoe: ['1f45f'],
  spade: ['2660-fe0f', 'purple'],
  sparkles: ['2728', 'gold'],
  speech: ['1f4ac'],
  star: ['2b50', 'gold'],
  target: ['1f3af'],
  trophy: ['1f3c6', 'both', 48, 0.655],
  warning: ['26a0-fe0f'],
  wizard: ['1f9d9'],
}

for (const [name, [code, ...how]] of Object.entries(objects))
  await png(await inMiddle(await tint(sharp(emoji(code)), ...how)), `${app}/Objects/${name}.png`)

for (const [name, code] of [
  ['Spades', '2660-fe0f'],
  ['Clubs', '2663-fe0f'],
  ['Hearts', '2665-fe0f'],
  ['Diamonds', '2666-fe0f'],
])
  await png(await inMiddle(sharp(emoji(code))), `${app}/Objects/${name}.png`)
