const SLOT = '9'

export const US_PHONE_MASK = '(999) 999-9999'
const US_CODE = '1'
const US_LENGTH = 10

/** Arabic and Persian digits, which a phone set to these languages types, become 0 to 9. */
export const toWesternDigits = (text: string) =>
  text.replace(/[\u0660-\u0669\u06F0-\u06F9]/g, (digit) => String(digit.charCodeAt(0) % 16))

/** For a texted code. One that was copied may have blanks around or in it, and it may hold letters. */
export const withoutBlanks = (text: string) => text.replace(/\s/g, '')

export const digitsOf = (text: string) => toWesternDigits(text).replace(/\D/g, '')

/**
 * Formats the digits of a string with a pattern in which each "9" stands for one digit: "99/99/9999". Where the pattern
 * ends in `US_PHONE_MASK`, a typed, pasted or autofilled US code is dropped, and a foreign number stays as it is.
 */
export function mask(pattern: string, text: string) {
  const isPhone = pattern.endsWith(US_PHONE_MASK)
  const typed = isPhone ? withPlus(text) : text
  // A lone plus begins a country code.
  if (isPhone && (isForeignNumber(typed) || typed === '+')) return typed
  const digits = [...(isPhone ? withoutUsCode(typed) : digitsOf(typed))]
  let masked = ''
  for (const sign of pattern) {
    if (digits.length === 0) break
    masked += sign === SLOT ? digits.shift() : sign
  }
  return masked
}

/** "0091" is "+91", also while it is typed into the mask. No US number begins with a zero. */
const withPlus = (text: string) => toWesternDigits(text).replace(/^00|^(\+1 )?\(00$/, '+')

/** Cut to the length of a US number, such a number would be a stranger's. */
export function isForeignNumber(text: string) {
  if (/\+\s*[02-9]/.test(text)) return true
  // A formatted number is too long only while a digit too many is being typed.
  const isFormatted = /^(\+1 )?\(\d{3}/.test(text)
  return !isFormatted && withoutUsCode(text).length > US_LENGTH
}

function withoutUsCode(text: string) {
  let digits = digitsOf(text)
  if (text.trimStart().startsWith('+') && digits.startsWith(US_CODE)) digits = digits.slice(US_CODE.length)
  return digits.length > US_LENGTH && digits.startsWith(US_CODE) ? digits.slice(US_CODE.length) : digits
}

/** "+12133734253" as "(213) 373-4253". Empty if it is no US number. */
export const nationalNumber = (phoneNumber: string) =>
  /^\+1\d{10}$/.test(phoneNumber) ? mask(US_PHONE_MASK, phoneNumber) : ''

/** The index in a string just after the given number of digits. */
export function placeAfterDigits(text: string, count: number) {
  let place = 0
  for (let left = count; left > 0 && place < text.length; place++) if (/\d/.test(text[place])) left--
  return place
}
