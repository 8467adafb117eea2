import { blur, cut, jpg, put, server, svg, write } from './tools.mjs'

// The local server's promotion cards, 316 by 143. A card is a single image that includes its text.
const cards = {
  invite: {
    words: ['Give 250,', 'get 250', 'Invite a friend to Zuvi'],
    objects: ['gift', 'coin', 'sparkles'],
    ground: ['#4A18B0', '#7232E0', '#B08BFF'],
    ink: '#fff',
  },
  games: {
    words: ['Play games,', 'earn points', 'New games every week'],
    objects: ['trophy', 'die', 'star'],
    ground: ['#1D004F', '#3A1090', '#7232E0'],
    ink: '#fff',
  },
  bills: {
    words: ['Lower your', 'monthly bills', 'Phone, cable and internet'],
    objects: ['receipt', 'coin', 'star'],
    ground: ['#F9E7E4', '#E9D5F2', '#CDB0FF'],
    ink: '#1D004F',
  },
  savings: {
    words: ['Keep more', 'of your money', 'Simple ways to save'],
    objects: ['pig', 'coin', 'coin'],
    ground: ['#F9E7E4', '#E9D5F2', '#CDB0FF'],
    ink: '#1D004F',
  },
  boosts: {
    words: ['Shop online,', 'get points back', 'Boosts at many shops'],
    objects: ['bags', 'coin', 'sparkles'],
    ground: ['#3A1090', '#7232E0', '#9D6BFF'],
    ink: '#fff',
  },
}
const [strong, medium] = [cut('600SemiBold'), cut('500Medium')]

for (const [name, { words, objects, ground, ink }] of Object.entries(cards)) {
  const [hero, near, far] = objects
  await jpg(
    svg(`<svg xmlns="http://www.w3.org/2000/svg" width="948" height="429" viewBox="0 0 316 143"><defs>${blur('soft', 4)}<linearGradient id="ground" x1="0" y1="0" x2="1" y2=".7">${ground.map((c, i) => `<stop offset="${i * 0.5}" stop-color="${c}"/>`).join('')}</linearGradient></defs>
    <rect width="316" height="143" fill="url(#ground)"/><g fill="#fff"><circle cx="250" cy="76" r="88" opacity=".08"/><circle cx="250" cy="76" r="60" opacity=".16"/></g>
    <g fill="${ink}"><path d="${write(words[0], 20, 51, 22, strong)}${write(words[1], 20, 77, 22, strong)}"/><path d="${write(words[2], 20, 106, 12.5, medium)}" opacity=".85"/></g>
    <ellipse cx="250" cy="118" rx="34" ry="5" fill="#1D004F" opacity=".3" filter="url(#soft)"/>${put(hero, 205, 29, 90, 0)}${put(near, 186, 88, 38, -14)}${put(far, 278, 16, 26, 14)}</svg>`),
    `${server}/spotlight-${name}.jpg`,
  )
}
