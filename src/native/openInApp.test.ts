import { expect, test } from 'vitest'
import { startTestPhone } from '../../simulator/startTestApp'
import { openInApp, openOutside } from './openInApp'

const PAGE = 'https://zuvi.example/privacy'

test('a page opens in the app, and its opener goes on only when it is closed', async () => {
  const { phone } = await startTestPhone()
  const steps: string[] = []
  phone.setup.show = async ({ outcomes }) => {
    await new Promise(setImmediate)
    steps.push(outcomes.closed)
    return { outcome: 'closed' }
  }

  await openInApp(PAGE, { dismissButtonStyle: 'cancel' })

  expect(steps).toEqual(['Cancel'])
  expect(phone.callsTo('AddressOpener.open')).toEqual([])
})

test.each([
  ['InAppBrowser.isAvailable', 'unavailable'],
  ['InAppBrowser.isAvailable', 'failure'],
  ['InAppBrowser.open', 'failure'],
])('after %s: %s the system browser takes the page, unless the caller forbids it', async (call, outcome) => {
  const { phone } = await startTestPhone()
  phone.always(call, outcome)

  expect(await openInApp(PAGE, { orSystemBrowser: false })).toBe(false)
  expect(await openInApp(PAGE)).toBe(true)
  expect(phone.callsTo('AddressOpener.open')).toEqual([[PAGE]])
})

test('an address that nothing takes is reported, not thrown', async () => {
  await startTestPhone()
  expect(await openInApp('')).toBe(false)
})

test('a link into an app, such as a game that is offered, goes to the system', async () => {
  const { phone } = await startTestPhone()
  expect(await openOutside('solitairegold://start?sub5=home')).toBe(true)
  expect(phone.callsTo('AddressOpener.open')).toEqual([['solitairegold://start?sub5=home']])
})

test.each([
  'file:///data/app',
  'content://contacts',
  'data:text/html,hi',
  'JavaScript:a()',
  ' javascript:a()',
  'java\nscript:a()',
  'about:blank',
  'blob:https://zuvi.example/1',
])('%j starts nothing, whoever sent it', async (address) => {
  const { phone } = await startTestPhone()
  expect(await openOutside(address)).toBe(false)
  expect(await openInApp(address)).toBe(false)
  expect([...phone.callsTo('AddressOpener.open'), ...phone.callsTo('InAppBrowser.open')]).toEqual([])
})
