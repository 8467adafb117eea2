import { expect, test } from 'vitest'
import { mask, placeAfterDigits } from './mask'

const PHONE = '+1 (999) 999-9999'

test.each([
  ['the first digit brings the signs before it', PHONE, '4', '+1 (4'],
  ['a sign comes only with the digit after it', PHONE, '+1 (415', '+1 (415'],
  ['typing goes on', PHONE, '+1 (4155', '+1 (415) 5'],
  ['deleting the last digit empties the field', PHONE, '+1 (', ''],
  ['an autofilled country code is dropped', PHONE, '+14155550123', '+1 (415) 555-0123'],
  ['so is one without its plus', PHONE, '1 415 555 0123', '+1 (415) 555-0123'],
  ['so is one that was typed', PHONE, '+1 (141) 555-50123', '+1 (415) 555-0123'],
  ['also where the field shows none', '(999) 999-9999', '+14155550123', '(415) 555-0123'],
  ['so is one with zeros for its plus', PHONE, '001 415 555 0123', '+1 (415) 555-0123'],
  ['a digit too many is refused', PHONE, '+1 (415) 555-01239', '+1 (415) 555-0123'],
  ['Arabic digits count', PHONE, '٤١٥٥٥٥٠١٢٣', '+1 (415) 555-0123'],
  ['so do Persian ones', '99/99/9999', '۰۱/۰۲/۱۹۹۰', '01/02/1990'],
  ['a number with another country code stays as it is', PHONE, '+91 98765 43210', '+91 98765 43210'],
  ['also without its plus', PHONE, '919876543210', '919876543210'],
  ['also in brackets', '(999) 999-9999', '(+٤٤) 7911 123456', '(+44) 7911 123456'],
  ['also if only its code is in them', '(999) 999-9999', '(91) 98765 43210', '(91) 98765 43210'],
  ['also with zeros for the plus', PHONE, '0091 98765 43210', '+91 98765 43210'],
  ['also when these are typed', PHONE, '+1 (00', '+'],
  ['also while it is typed', PHONE, '+', '+'],
  ['a US code typed by hand leaves an empty field', PHONE, '+1', ''],
  ['letters are refused', '99/99/9999', '12a3b', '12/3'],
  ['a leading 1 stays where there is no country code', '999-99-9999', '1234567890', '123-45-6789'],
])('%s', (_, pattern, text, masked) => {
  expect(mask(pattern, text)).toBe(masked)
})

test.each([
  [0, 0],
  [3, 4],
  [9, 5],
])('the caret after %i digits of "12/34" stands at %i', (count, place) => {
  expect(placeAfterDigits('12/34', count)).toBe(place)
})
