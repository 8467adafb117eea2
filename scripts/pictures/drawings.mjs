import { app, gold, jpg, svg, Z } from './tools.mjs'

// Drawn by hand: gift card, card back, game board, status badges
const purple =
  '<linearGradient id="purple" x1="0" y1="0" x2="1" y2="1"><stop stop-color="#9D6BFF"/><stop offset=".55" stop-color="#7232E0"/><stop offset="1" stop-color="#4314A0"/></linearGradient>'
const dots = (columns, rows, step, radius) =>
  Array.from({ length: columns * rows }, (_, i) => {
    const x = i % columns,
      y = Math.floor(i / columns)
    return `<circle cx="${(x + (y % 2) / 2) * step}" cy="${y * step}" r="${radius(x, y)}"/>`
  }).join('')

const drawings = {
  giftCard: [
    200,
    128,
    `${purple}${gold('ribbon')}`,
    `<rect width="200" height="128" rx="16" fill="url(#purple)"/><path d="M0 40C60 70 120 10 200 44V16A16 16 0 0 0 184 0H16A16 16 0 0 0 0 16Z" fill="#fff" opacity=".12"/>
    <g fill="url(#ribbon)"><path d="M134 0h16v128h-16zM0 50h200v14H0z"/><g stroke="#E08A1E"><path d="M141 56c-10-26-40-30-42-12-1 12 22 16 42 12zM143 56c10-26 40-30 42-12 1 12-22 16-42 12zM138 58l-20 26 14-3 6 12 7-32zM146 58l20 26-14-3-6 12-7-32z"/><circle cx="142" cy="57" r="9"/></g></g>`,
  ],
  CardBack: [
    100,
    140,
    purple,
    `<rect width="100" height="140" fill="#fff"/><rect x="4" y="4" width="92" height="132" rx="8" fill="url(#purple)"/><g fill="#fff" opacity=".2" transform="translate(10 11)">${dots(7, 10, 13.1, () => 2)}</g>
    <circle cx="50" cy="70" r="25" fill="#5A1FC4" stroke="#fff" stroke-opacity=".5" stroke-width="1.5"/><g transform="translate(38.5 56) scale(1.48) translate(-.35 -2.6)"><path d="${Z}" fill="#fff"/><circle cx="17" cy="18.6" r="2.4" fill="#FFC23D"/></g>`,
  ],
  checkStatus: [
    16,
    16,
    '',
    '<circle cx="8" cy="8" r="8" fill="#fff"/><circle cx="8" cy="8" r="6.6" fill="#42BD71"/><path d="M5.1 8.2l2 2 3.8-4.1" fill="none" stroke="#fff" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"/>',
  ],
  errorStatus: [
    16,
    16,
    '',
    '<circle cx="8" cy="8" r="8" fill="#fff"/><circle cx="8" cy="8" r="6.6" fill="#F24822"/><path d="M8 4.9v3.5" stroke="#fff" stroke-width="1.8" stroke-linecap="round"/><circle cx="8" cy="10.9" r="1.05" fill="#fff"/>',
  ],
}

for (const [name, [width, height, defs, body]] of Object.entries(drawings))
  await svg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 3}" height="${height * 3}" viewBox="0 0 ${width} ${height}"><defs>${defs}</defs>${body}</svg>`,
  )
    .png({ effort: 10 })
    .toFile(`${app}/Objects/${name}.png`)
await jpg(
  svg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="780" height="1688" viewBox="0 0 390 844"><defs><radialGradient id="board" cx=".5" cy=".3" r=".8"><stop stop-color="#8F55F2"/><stop offset="1" stop-color="#5A1FC4"/></radialGradient></defs><rect width="390" height="844" fill="url(#board)"/><g fill="#fff" opacity=".06">${dots(9, 18, 49, (x, y) => 5 + ((x * 3 + y * 5) % 4) * 2)}</g></svg>`,
  ),
  `${app}/Objects/GameBoard.jpg`,
)
