import { readFileSync } from 'node:fs'
import opentype from 'opentype.js'
import sharp from 'sharp'

export const app = 'src/assets'
export const server = 'server/pictures'

export const emoji = (code) => `node_modules/@lobehub/fluent-emoji-3d/assets/${code}.webp`
export const png = (image, file) => image.png({ palette: true, quality: 92, effort: 10 }).toFile(file)

/** Moves an object that stands on the lower edge of its picture to the middle, so that it lines up with text. */
export async function inMiddle(image) {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  const { width, height } = info
  const isInked = (y) => data.subarray(y * width * 4, (y + 1) * width * 4).some((value, i) => i % 4 === 3 && value > 40)
  const rows = Array.from({ length: height }, (_, y) => y).filter(isInked)
  const rise = Math.round((rows[0] + rows.at(-1) + 1 - height) / 2) * width * 4
  const moved = Buffer.alloc(data.length)
  data.copy(moved, Math.max(0, -rise), Math.max(0, rise), data.length - Math.max(0, -rise))
  return sharp(moved, { raw: { width, height, channels: 4 } })
}

/** For images without transparency. */
export const jpg = (image, file) => image.jpeg({ quality: 88, chromaSubsampling: '4:4:4', mozjpeg: true }).toFile(file)
export const svg = (text) => sharp(Buffer.from(text))

/** The Z of the wordmark. */
export const Z =
  'M.35 3.2Q.35 2.6 .95 2.6L13.75 2.6Q14.35 2.6 14.35 3.2L14.35 6.05Q14.35 6.65 13.98 7.12L5.97 17.26Q5.9 17.35 6.02 17.35L13.75 17.35Q14.35 17.35 14.35 17.95L14.35 20.3Q14.35 20.9 13.75 20.9L.95 20.9Q.35 20.9 .35 20.3L.35 17.45Q.35 16.85 .72 16.38L8.73 6.24Q8.8 6.15 8.68 6.15L.95 6.15Q.35 6.15 .35 5.55Z'
export const gold = (id) =>
  `<linearGradient id="${id}" x1=".15" y1=".1" x2=".8" y2=".95"><stop stop-color="#FFDD6E"/><stop offset=".5" stop-color="#FFBE3C"/><stop offset="1" stop-color="#F2922B"/></linearGradient>`
export const blur = (id, size) =>
  `<filter id="${id}" x="-1" y="-1" width="3" height="3"><feGaussianBlur stdDeviation="${size}"/></filter>`
export const cut = (name) =>
  opentype.parse(
    new Uint8Array(readFileSync(`node_modules/@expo-google-fonts/instrument-sans/${name}/InstrumentSans_${name}.ttf`))
      .buffer,
  )
export const font = cut('700Bold')

// Seeded numbers: the same name gives the same picture
export function numbers(name) {
  let a = 2166136261
  for (const c of name) a = Math.imul(a ^ c.charCodeAt(0), 16777619)
  return () => {
    a = (a + 0x6d2b79f5) | 0
    let t = Math.imul(a ^ (a >>> 15), 1 | a)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
}

const asPathData = ({ type, x1, y1, x2, y2, x, y }) =>
  type + [x1, y1, x2, y2, x, y].flatMap((value) => value?.toFixed(2) ?? []).join(' ')

/** The outline of a line of text, for the `d` of a path. */
export const write = (text, x, y, size, face = font) =>
  [...text]
    .map((c) => {
      const glyph = face.charToGlyph(c),
        at = x
      x += (glyph.advanceWidth * size) / face.unitsPerEm
      // The library's own `toPathData` writes NaN for a number that is almost whole.
      return glyph.getPath(at, y, size).commands.map(asPathData).join('')
    })
    .join('')

/** Places one of the app's object images in an SVG. */
export const put = (object, x, y, size, angle) =>
  `<image href="data:image/png;base64,${readFileSync(`${app}/Objects/${object}.png`).toString('base64')}" x="${x}" y="${y}" width="${size}" height="${size}" transform="rotate(${angle} ${x + size / 2} ${y + size / 2})"/>`
