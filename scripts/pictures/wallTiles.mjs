/*
 * Draws a picture for each entry of the table and saves it as a JPEG in the app's `Objects`
 * folder, named after the entry's key.
 */
import { app, blur, jpg, put, svg, write } from './tools.mjs'

// Wall tiles, 173 by 160, with their name in the picture
const tiles = {
  ZuviDedudIred: ['Dedud Ired', 'joypad', 'coin', '#B08BFF', '#7232E0', '#4A18B0'],
  ZuviRarozUrud: ['Raroz Urud', 'trophy', 'star', '#F39190', '#B66BB4', '#6A35D6'],
  SupportRevuTile: ['RevU', 'megaphone', 'coin', '#8F9BFF', '#5B4BE0', '#2C1A9A'],
  SupportAdgemTile: ['AdGem', 'diamond', 'sparkles', '#E08AA8', '#A85F9A', '#5B2FA8'],
  SupportNativeGamesTile: ['Zuvi Games', 'die', 'star', '#A684F7', '#7232E0', '#3A1090'],
  SupportNativeOffersTile: ['Zuvi Offers', 'gift', 'coin', '#A684F7', '#7232E0', '#3A1090'],
}

// The values after the first three are the gradient's colours. Three of them land at offsets 0,
// 0.5 and 1; a fourth would get 1.5, past the gradient's end.
for (const [name, [title, hero, small, ...stops]] of Object.entries(tiles)) {
  // The SVG is declared at three times its viewBox, so all positions below count in units of the
  // 173 by 160 tile.
  await jpg(
    svg(`<svg xmlns="http://www.w3.org/2000/svg" width="519" height="480" viewBox="0 0 173 160"><defs>${blur('soft', 5)}<linearGradient id="ground" x1="0" y1="0" x2=".8" y2="1">${stops.map((c, i) => `<stop offset="${i * 0.5}" stop-color="${c}"/>`).join('')}</linearGradient></defs>
    <rect width="173" height="160" fill="url(#ground)"/><circle cx="128" cy="109" r="75" fill="#fff" opacity=".14"/><path d="${write(title, 14, 31, 18)}" fill="#fff"/>
    <ellipse cx="122" cy="148" rx="38" ry="6" fill="#1D004F" opacity=".35" filter="url(#soft)"/>${put(hero, 75, 62, 94, 0)}${put(small, 14, 110, 34, -14)}</svg>`),
    `${app}/Objects/${name}.jpg`,
  )
}
