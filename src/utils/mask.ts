const SLOT = '9'

export const US_PHONE_MASK = '(999) 999-9999'
const US_CODE = '1'

export const digitsOf = (text: string) => text.replace(/\D/g, '')

/**
 * Formats the digits of a string with a pattern in which each "9" stands for one digit: "99/99/9999". Where the pattern
 * ends in `US_PHONE_MASK`, a typed, pasted or autofilled country code is dropped.
 */
export function mask(pattern: string, text: string) {
  const digits = [...withoutCountryCode(pattern, text)]
  let masked = ''
  for (const sign of pattern) {
    if (digits.length === 0) break
    masked += sign === SLOT ? digits.shift() : sign
  }
  return masked
}

function withoutCountryCode(pattern: string, text: string) {
  let digits = digitsOf(text)
  if (!pattern.endsWith(US_PHONE_MASK)) return digits
  if (text.trimStart().startsWith('+') && digits.startsWith(US_CODE)) digits = digits.slice(US_CODE.length)
  const isTooLong = digits.length > pattern.split(SLOT).length - 1
  return isTooLong && digits.startsWith(US_CODE) ? digits.slice(US_CODE.length) : digits
}

/** The index in a string just after the given number of digits. */
export function placeAfterDigits(text: string, count: number) {
  let place = 0
  for (let left = count; left > 0 && place < text.length; place++) if (/\d/.test(text[place])) left--
  return place
}
