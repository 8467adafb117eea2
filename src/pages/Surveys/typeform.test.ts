import { runInNewContext } from 'node:vm'
import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { shouldLoadInEmbed } from './embedLinks'
import { hiddenFields } from './shared/hiddenFields'
import { widgetScript } from './typeformPage'

function runInPage(script: string, window: object) {
  const element = { textContent: 'Loading...' }
  runInNewContext(script, { window, document: { getElementById: () => element, querySelector: () => null } })
  return element
}

test('each hidden field arrives whole, and a missing one as the empty text', () => {
  expect(hiddenFields({ userid: 7, emailaddress: "d'a+b&c@x.io", firstname: undefined })).toBe(
    'userid=7&emailaddress=d%27a%2Bb%26c%40x.io&firstname=',
  )
})

test('no character of an address can end its place in the script', () => {
  const url = `https://forms.example/#a='); steal("\`\n\\`
  const makeWidget = vi.fn()

  const element = runInPage(widgetScript(url, { hideFooter: true }), { typeformEmbed: { makeWidget } })

  expect(makeWidget.mock.calls).toEqual([
    [element, url, { mode: 'popup', hideFooter: true, onSubmit: expect.anything() }],
  ])
})

test('a form whose library has not arrived says so', () => {
  expect(runInPage(widgetScript('https://forms.example', {}), {}).textContent).toContain('could not be loaded')
})

test.each([
  ['ios', 'https://example.com', 'other', true],
  ['ios', 'mailto:a@example.com', 'click', true],
  ['ios', 'mailto:a@example.com', 'other', false],
  ['android', 'mailto:a@example.com', 'click', false],
] as const)('on %s, %s reached by "%s" loads in the form: %s', async (os, url, navigationType, loads) => {
  const { phone } = await startTestApp({ os })
  phone.next('AddressOpener.open', 'opened')

  expect(shouldLoadInEmbed({ url, navigationType })).toBe(loads)

  await vi.waitFor(() => expect(phone.callsTo('AddressOpener.open')).toEqual(loads ? [] : [[url]]))
})

test('a link that nothing can open is reported', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  phone.next('AddressOpener.canOpen', 'no')

  shouldLoadInEmbed({ url: 'tel:123', navigationType: 'other' })

  await vi.waitFor(() =>
    expect(phone.events('Could not open link from typeform embed: tel:123')).toMatchObject([
      { message: 'Unsupported URL' },
    ]),
  )
})
