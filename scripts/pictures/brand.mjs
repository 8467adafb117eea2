import sharp from 'sharp'
import { tint } from './tint.mjs'
import { app, blur, gold, png, svg, Z } from './tools.mjs'

// The app icon
const glyph = '<path transform="translate(228 232) scale(30.6) translate(-.35 -2.6)" d="' + Z + '"'
const icon = (
  ground = true,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="1024" height="1024"><defs>${gold('point')}${blur('soft', 22)}
  <linearGradient id="ground" x1=".1" y1="0" x2=".85" y2="1"><stop stop-color="#9D6BFF"/><stop offset=".5" stop-color="#7232E0"/><stop offset="1" stop-color="#4314A0"/></linearGradient>
  <radialGradient id="light" cx=".22" cy=".08" r=".75"><stop stop-color="#fff" stop-opacity=".34"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
  <linearGradient id="letter" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fff"/><stop offset="1" stop-color="#E9DDFF"/></linearGradient></defs>
  ${ground ? '<rect width="1024" height="1024" fill="url(#ground)"/><rect width="1024" height="1024" fill="url(#light)"/>' : ''}
  <g ${ground ? '' : 'transform="translate(128 128) scale(.75)"'}><g fill="#2A0A6B" opacity=".38" filter="url(#soft)" transform="translate(0 26)">${glyph}/><circle cx="758" cy="720" r="72"/></g>${glyph} fill="url(#letter)"/><circle cx="758" cy="720" r="72" fill="url(#point)"/></g></svg>`
await svg(icon()).png().toFile(`${app}/icon.png`)
await svg(icon(false)).png().toFile(`${app}/icon-android.png`)

// Android's notifications show only its shape.
const shape = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="198 181 662 662" fill="#fff">${glyph}/><circle cx="758" cy="720" r="72"/></svg>`
await svg(shape).png().toFile(`${app}/icon-push.png`)

const corners = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg" width="300" height="300"><rect width="300" height="300" rx="67"/></svg>',
)
await png(
  sharp(
    await svg(icon())
      .resize(300)
      .composite([{ input: corners, blend: 'dest-in' }])
      .png()
      .toBuffer(),
  ),
  `${app}/Objects/squareLogo.png`,
)

// The coin, in gold and in purple, and the casino chip
const coin = (
  face,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 256 256"><defs>${gold('rim')}${blur('soft', 1.1)}
  <linearGradient id="floor" x1=".2" y1=".05" x2=".8" y2=".95"><stop stop-color="#D47D1F"/><stop offset=".5" stop-color="#E6942F"/><stop offset="1" stop-color="#F2A843"/></linearGradient></defs>
  <circle cx="128" cy="128" r="112" fill="url(#rim)"/><circle cx="128" cy="128" r="110.5" fill="none" stroke="#FFE9A6" stroke-opacity=".55" stroke-width="2" filter="url(#soft)"/>${face}</svg>`
const well =
  '<circle cx="128" cy="128" r="86" fill="url(#floor)"/><circle cx="128" cy="128" r="85" fill="none" stroke="#A95A10" stroke-opacity=".45" stroke-width="3" filter="url(#soft)"/>'
const letter = `<g transform="translate(128 128) scale(5.7) translate(-7.35 -11.75)"><path d="${Z}" fill="#9A4E0B" fill-opacity=".55" transform="translate(.5 .8)"/><path d="${Z}" fill="#FFC64F"/></g>`
const notches =
  '<circle cx="128" cy="128" r="97" fill="none" stroke="#fff" stroke-width="19" stroke-dasharray="36 65.58"/>'

for (const [name, face, to] of [
  ['coin', well + letter],
  ['coinPurple', well + letter, 'purple'],
  ['chip', notches + well, 'purple'],
]) {
  const drawn = sharp(await svg(coin(face)).resize(256).png().toBuffer())
  await png(to ? await tint(drawn, to) : drawn, `${app}/Objects/${name}.png`)
}
