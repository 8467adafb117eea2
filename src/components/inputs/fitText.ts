const SMALLEST_FONT_SIZE = 9
export const LABEL_FONT_SIZE = 14
export const LABEL_GAP = 10

/** In ems, a little more than the app's font takes. */
function widthOf(text: string) {
  const em = (sign: string) =>
    /[mwMW@%]/.test(sign) ? 0.95 : /[ijl.,' ]/.test(sign) ? 0.3 : /[A-Z]/.test(sign) ? 0.74 : 0.6
  return [...text].reduce((sum, sign) => sum + em(sign), 0)
}

/** How a field that is `room` wide keeps all of its text in sight: first its label moves up, then the text shrinks. */
export function fitText(text: string, label: string, fontSize: number, room: number) {
  const ems = widthOf(text)
  const beside = room - (label ? widthOf(label) * LABEL_FONT_SIZE + LABEL_GAP : 0)
  if (room <= 0 || !text || ems * fontSize <= beside) return { isLabelAbove: false, fontSize }
  const fitting = Math.floor((2 * room) / ems) / 2
  return { isLabelAbove: !!label, fontSize: Math.max(SMALLEST_FONT_SIZE, Math.min(fontSize, fitting)) }
}
