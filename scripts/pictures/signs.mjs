import sharp from 'sharp'
import { app, emoji, inMiddle, png } from './tools.mjs'

// The signs on the black tile above a step's title: 3D emoji in one pale hue, from their darkest part to their
// lightest. `ZUVI_BLUSH` lies in the middle of the first.
const hues = {
  blush: ['#9A66A8', '#CDA4D4', '#E6CDE8', '#FFF6FF'],
  white: ['#A392B8', '#DCD0E6', '#F6F1FA', '#FFFFFF'],
}

const signs = {
  card: ['1f4b3', 'blush'],
  cross: ['2716-fe0f', 'blush'],
  gift: ['1f381', 'blush'],
  pin: ['1f4cd', 'blush'],
  receipt: ['1f9fe', 'blush'],
  thumb: ['1f44d', 'blush'],
  thumbWhite: ['1f44d', 'white'],
}

const channels = (hex) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16))

async function inOneHue(image, hue) {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  const steps = hues[hue].map(channels)
  const pixels = Array.from({ length: data.length / 4 }, (_, i) => i * 4).filter((i) => data[i + 3])
  const lightness = (i) => 0.2126 * data[i] + 0.7152 * data[i + 1] + 0.0722 * data[i + 2]
  const sorted = pixels
    .filter((i) => data[i + 3] > 200)
    .map(lightness)
    .sort((a, b) => a - b)
  const [darkest, lightest] = [0.02, 0.98].map((share) => sorted[Math.floor(sorted.length * share)])
  for (const i of pixels) {
    const share = Math.min(1, Math.max(0, (lightness(i) - darkest) / (lightest - darkest)))
    const at = share * (steps.length - 1)
    const from = steps[Math.floor(at)]
    const to = steps[Math.ceil(at)]
    for (let k = 0; k < 3; k++) data[i + k] = Math.round(from[k] + (to[k] - from[k]) * (at % 1))
  }
  return sharp(data, { raw: info })
}

for (const [name, [code, hue]] of Object.entries(signs)) {
  const image = await inMiddle(await inOneHue(sharp(emoji(code)).resize(128), hue))
  await png(image, `${app}/Objects/${name}Sign.png`)
}
