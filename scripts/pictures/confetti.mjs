import { app, blur, jpg, numbers, svg } from './tools.mjs'

// Confetti, on a page of 390 by 844
const next = numbers('Zuvi'),
  placed = [],
  colours = ['#7232E0', '#B898EF', '#FFC23D', '#F39190', '#DABBDC', '#8A60F0', '#FFDD8A']

for (let tries = 0; placed.length < 54 && tries < 4000; tries++) {
  const y = next() ** 1.45 * 473 - 8,
    reach = y < 110 ? 0.5 : 0.5 - 0.34 * Math.min(1, (y - 110) / 68),
    side = next() ** 1.5 * 390 * reach,
    x = next() < 0.5 ? side : 390 - side
  // The upper corners stay free for a page's arrow and cross, also where a short phone crops the picture.
  const isInCorner = side < 72 && y < 165
  if (!isInCorner && !placed.some((p) => Math.hypot(p.x - x, p.y - y) < 19)) placed.push({ x, y })
}

// Pale below the top of the page, where a title or a message may lie over it.
const strength = (y) => (y < 60 ? 0.8 : 0.34 - y / 4000)

const piece = ({ x, y }) => {
  const colour = colours[Math.floor(next() * 7)],
    near = next() < 0.14,
    kind = next()
  const at = `transform="translate(${x} ${y}) rotate(${next() * 180}) scale(${near ? 2 : 0.9 + next() * 0.55})" opacity="${strength(y)}"`
  const shape =
    kind < 0.42
      ? `<rect x="-2.6" y="-6" width="5.2" height="12" rx="1.6" fill="${colour}" ${at}/>`
      : kind < 0.72
        ? `<circle r="3.4" fill="${colour}" ${at}/>`
        : `<path d="M-9 0q3-7 6 0t6 0t6 0" fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round" ${at}/>`
  return near ? `<g filter="url(#soft)">${shape}</g>` : shape
}
await jpg(
  svg(`<svg xmlns="http://www.w3.org/2000/svg" width="780" height="1688" viewBox="0 0 390 844"><defs>${blur('soft', 2)}
  <linearGradient id="page" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#E4D9FF"/><stop offset=".42" stop-color="#F6F1FE"/><stop offset="1" stop-color="#F8F5FD"/></linearGradient>
  <radialGradient id="warm" cx="1" cy="0" r=".7"><stop stop-color="#FBE3DC"/><stop offset="1" stop-color="#FBE3DC" stop-opacity="0"/></radialGradient></defs>
  <rect width="390" height="844" fill="url(#page)"/><rect width="390" height="422" fill="url(#warm)"/>${placed.map(piece).join('')}</svg>`),
  `${app}/confettibackground.jpg`,
)
