import { app, blur, jpg, numbers, svg } from './tools.mjs'

// Confetti, on a page of 390 by 844
const next = numbers('Zuvi'),
  placed = [],
  colours = ['#7232E0', '#B898EF', '#FFC23D', '#F39190', '#DABBDC', '#8A60F0', '#FFDD8A']

// Only beside the phone's camera and between a page's arrow and cross, where no page has words.
for (let tries = 0; placed.length < 30 && tries < 4000; tries++) {
  const y = next() ** 1.2 * 100 - 6,
    x = 92 + next() * 198
  if (!placed.some((p) => Math.hypot(p.x - x, p.y - y) < 18)) placed.push({ x, y })
}

const strength = (y) => 0.85 - y / 160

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
