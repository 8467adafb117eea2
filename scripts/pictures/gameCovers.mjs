import sharp from 'sharp'
import { app, blur, emoji, numbers, png, server, svg } from './tools.mjs'

// Game covers: light, middle and dark of the sky, colour of the ground, hero, left and right companion
async function cover([name, light, middle, dark, ground, hero, left, right], wide) {
  const w = wide ? 1170 : 512,
    h = wide ? 414 : 512,
    x = w / 2,
    y = wide ? 230 : 270,
    hill = wide ? 318 : 388,
    next = numbers(name),
    turn = next() * 360
  const ray = (i) => {
    const at = ((turn + (i * 360) / 14) * Math.PI) / 180
    return `M${x} ${y}L${x + 1400 * Math.cos(at - 0.123)} ${y + 1400 * Math.sin(at - 0.123)}L${x + 1400 * Math.cos(at + 0.123)} ${y + 1400 * Math.sin(at + 0.123)}Z`
  }
  const star = () =>
    `<circle cx="${next() * w}" cy="${next() * h * 0.75}" r="${2 + next() * 6}" fill="#fff" opacity="${0.25 + next() * 0.5}"/>`
  const put = async (code, cx, cy, size, angle = 0, opacity = 1) =>
    `<image href="data:image/png;base64,${(await sharp(emoji(code)).png().toBuffer()).toString('base64')}" x="${cx - size / 2}" y="${cy - size / 2}" width="${size}" height="${size}" opacity="${opacity}" transform="rotate(${angle} ${cx} ${cy})"/>`
  const shadow = (cx, cy, rx) =>
    `<ellipse cx="${cx}" cy="${cy}" rx="${rx}" ry="${rx * 0.16}" fill="${dark}" opacity=".5" filter="url(#soft)"/>`
  const things = wide
    ? [
        shadow(290, 330, 90),
        await put(left, 285, 245, 190, -8),
        shadow(880, 330, 90),
        await put(right, 885, 245, 190, 8),
        await put(right, 95, 120, 110, -14, 0.55),
        await put(left, 1085, 118, 110, 14, 0.55),
        shadow(585, 372, 150),
        await put(hero, 585, 212, 300),
      ]
    : [
        `<circle cx="256" cy="262" r="190" fill="${light}" opacity=".55" filter="url(#glow)"/>`,
        shadow(256, 462, 170),
        await put(hero, 256, 262, 404),
      ]
  const edge = `M0 ${hill + 22}Q${w / 4} ${hill - 34} ${x} ${hill}T${w} ${hill + 4}`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}"><defs>${blur('soft', 12)}${blur('glow', 36)}
    <radialGradient id="sky" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y * 0.78}" r="${wide ? 640 : 400}"><stop stop-color="${light}"/><stop offset=".5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/></radialGradient>
    <linearGradient id="hill" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${ground}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>
    <rect width="${w}" height="${h}" fill="url(#sky)"/><path d="${Array.from({ length: 14 }, (_, i) => ray(i)).join('')}" fill="#fff" opacity=".13"/>${Array.from({ length: wide ? 34 : 16 }, star).join('')}
    <path d="${edge}V${h}H0Z" fill="url(#hill)"/><path d="${edge}" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="5"/>${things.join('')}</svg>`
}

const games = [
  ['Moon Garden', '#8FE3FF', '#4B6BF0', '#2A1B8F', '#5ACB6A', '1f33b', '1f344', '1f41d'],
  ['Castle Sprout', '#FFE58A', '#FF9D4D', '#D6365B', '#7ECB5A', '1f3f0', '1f333', '2694-fe0f'],
  ['Comet Courier', '#FFB3EE', '#A03DF2', '#32107A', '#5B2BD0', '1f680', '1f4e6', '1f31f'],
  ['Reef Solitaire', '#A8FFE9', '#19B8C9', '#0B4C8C', '#F2CF7E', '1f420', '1f0cf', '1f419'],
  ['Dragon Bakery', '#FFD0DE', '#FF6F91', '#A11D5B', '#FFB45E', '1f409', '1f9c1', '1f370'],
  ['Honey Words', '#FFF1A1', '#FFC02E', '#D96A0B', '#FFDF6B', '1f41d', '1f524', '1f36f'],
  ['Gem Lagoon', '#C9FFE0', '#2FC58B', '#0B5A5E', '#2FA8D9', '1f48e', '1f3dd-fe0f', '1f42c'],
  ['Night Tower', '#C7B8FF', '#6A4BE8', '#1D0E56', '#3A2296', '1f9d9', '1f52e', '1f3f0'],
]

for (const game of games) {
  const file = `${server}/${game[0].toLowerCase().replaceAll(' ', '-')}`
  await svg(await cover(game))
    .resize(256)
    .jpeg({ quality: 86, mozjpeg: true })
    .toFile(`${file}.jpg`)
  await svg(await cover(game, true))
    .jpeg({ quality: 80, mozjpeg: true })
    .toFile(`${file}-wide.jpg`)
}

const daily = ['#C9AEFF', '#8A4FF0', '#3A1090', '#6A35D6']

for (const [name, hero] of [
  ['SolitaireSprint', '1f0cf'],
  ['MemoryMatch', '1f9e9'],
  ['WordGrid', '1f520'],
  ['ColorSort', '1f3a8'],
])
  await png(
    sharp(
      await svg(await cover([name, ...daily, hero]))
        .resize(256)
        .png()
        .toBuffer(),
    ),
    `${app}/Objects/${name}.png`,
  )
