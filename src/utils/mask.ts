const SLOT = '9'

export const digitsOf = (text: string) => text.replace(/\D/g, '')

/**
 * Shapes the digits of a text by a pattern in which each "9" stands for one digit: "99/99/9999".
 * Where the pattern begins with a country code ("+1 …"), a typed, pasted or autofilled one is dropped.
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
  const code = /^\+([0-8]+)/.exec(pattern)?.[1]
  let digits = digitsOf(text)
  if (!code) return digits
  if (text.trimStart().startsWith('+') && digits.startsWith(code)) digits = digits.slice(code.length)
  const isTooLong = digits.length > pattern.split(SLOT).length - 1
  return isTooLong && digits.startsWith(code) ? digits.slice(code.length) : digits
}

/** The place in a text just after so many of its digits. */
export function placeAfterDigits(text: string, count: number) {
  let place = 0
  for (let left = count; left > 0 && place < text.length; place++) if (/\d/.test(text[place])) left--
  return place
}
