import { expect, test } from 'vitest'
import { toggled } from '../../utils/toggled'
import {
  attributionOf,
  birthdayError,
  birthdayToSend,
  birthdayToShow,
  profileErrors,
  profileToSend,
  shouldSkipOnboarding,
  zipCodeError,
} from './answerRules'

const CLEO = { firstName: ' Cleo ', lastName: 'van Dyk ', email: ' cleo@example.com ' }

test('names and e-mail are sent without the blanks around them', () => {
  expect(profileErrors(CLEO)).toEqual({})
  expect(profileToSend(CLEO)).toEqual({
    name: 'Cleo van Dyk',
    firstName: 'Cleo',
    lastName: 'van Dyk',
    email: 'cleo@example.com',
    isEmailVerified: false,
  })
})

test.each([
  [{ firstName: '  ' }, { firstName: 'First Name is required' }],
  [{ lastName: '' }, { lastName: 'Last Name is required' }],
  [{ email: '' }, { email: 'Please enter a valid email' }],
  [{ email: 'cleo@' }, { email: 'Enter a valid email' }],
])('%j is refused', (typed, errors) => expect(profileErrors({ ...CLEO, ...typed })).toEqual(errors))

test.each([
  ['', 'ZIP Code is required'],
  ['1001', 'ZIP Code must be 5 digits'],
  ['100011', 'ZIP Code must be 5 digits'],
  ['02134', undefined],
])('the ZIP code "%s": %s', (text, error) => expect(zipCodeError(text)).toBe(error))

test.each([
  ['06/15/2008', '2026-06-15', undefined],
  ['06/16/2008', '2026-06-15', 'Must be at least 18 years old'],
  ['02/28/2010', '2028-02-29', undefined],
  ['03/01/2010', '2028-02-29', 'Must be at least 18 years old'],
  ['01/01/1900', '2026-06-15', undefined],
  ['12/31/1899', '2026-06-15', 'Date of Birth cannot be before 1900'],
  ['01/01/0090', '2026-06-15', 'Date of Birth cannot be before 1900'],
  ['02/29/2000', '2026-06-15', undefined],
  ['02/29/2001', '2026-06-15', 'Date of Birth must be a valid date'],
  ['13/01/2000', '2026-06-15', 'Date of Birth must be a valid date'],
  ['01/01/19', '2026-06-15', 'Date of Birth must be a valid date'],
  ['', '2026-06-15', 'Date of Birth is required'],
])('born "%s", on %s: %s', (text, today, error) => expect(birthdayError(text, today)).toBe(error))

test('a birthday stays the same day on its way to the server and back', () => {
  expect(birthdayToSend('02/29/2000')).toBe('2000-02-29')
  expect(birthdayToShow('2000-02-29')).toBe('02/29/2000')
  expect(birthdayToShow('2000-02-29T00:00:00.000Z')).toBe('02/29/2000')
  expect(birthdayToShow(undefined)).toBe('')
})

test('what is chosen, removed and chosen again comes last', () => {
  expect(['a', 'b', 'a', 'a'].reduce<string[]>(toggled, [])).toEqual(['b', 'a'])
})

test.each([
  [['GAMING', 'SURVEYS'], true],
  [['GAMING', 'CASHBACK'], false],
  [['SURVEYS'], false],
])('%j takes the gaming path: %s', (intents, isGaming) => expect(shouldSkipOnboarding(intents)).toBe(isGaming))

test.each([
  [['Other', 'Reddit'], 'a poster ', ['Reddit', 'Other - a poster']],
  [['Other'], '  ', ['Other -']],
  [['TikTok Ad', 'Reddit'], '', ['TikTok Ad', 'Reddit']],
])('heard of us by %j and "%s"', (chosen, ownWords, sent) => expect(attributionOf(chosen, ownWords)).toEqual(sent))
