import { runInNewContext } from 'node:vm'
import { expect, test, vi } from 'vitest'
import { hiddenFields } from './shared/hiddenFields'
import { MISSING, widgetScript } from './typeformPage'

function runInPage(script: string, window: object) {
  const element = { textContent: 'Loading...', style: {} }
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
    [element, url, { mode: 'popup', hideFooter: true, onSubmit: expect.anything(), onReady: expect.anything() }],
  ])
})

test('a form whose library has not arrived says so, to the app too', () => {
  const postMessage = vi.fn()
  const element = runInPage(widgetScript('https://forms.example', {}), { ReactNativeWebView: { postMessage } })
  expect(element.textContent).toContain("couldn't be loaded")
  expect(postMessage).toHaveBeenCalledWith(MISSING)
})
