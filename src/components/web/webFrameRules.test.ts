import { readFileSync } from 'node:fs'
import { runInNewContext } from 'node:vm'
import { expect, test } from 'vitest'
import { androidScript, emptyStorageScript, isOwnPage } from './webFrameRules'

const remote = { uri: 'https://survey.example/start?id=1' }
const inline = { html: '<p>Hello</p>', baseUrl: 'https://api.example' }

test.each([
  [remote, 'https://survey.example/end', true],
  [remote, 'https://survey.example.evil.example/', false],
  [remote, 'http://survey.example/end', false],
  [remote, 'about:blank', false],
  [inline, 'https://api.example/', true],
  [inline, 'about:blank', true],
  [inline, 'https://ads.example/', false],
  [{ html: '' }, 'data:text/html,', false],
  [{ uri: 'no address' }, 'no address', false],
])('a frame opened on %o hears %s: %s', (source, address, isHeard) => {
  expect(isOwnPage(source, address)).toBe(isHeard)
})

test('a site keeps its storage for one visitor, and the next one finds nothing of it', () => {
  const stored = new Map([['session', 'of the last person']])
  const localStorage = {
    getItem: (name: string) => stored.get(name),
    setItem: (name: string, value: string) => stored.set(name, value),
    clear: () => stored.clear(),
  }
  runInNewContext(emptyStorageScript('first'), { localStorage })
  expect(stored.has('session')).toBe(false)

  stored.set('session', 'of this person')
  runInNewContext(emptyStorageScript('first'), { localStorage })
  expect(stored.has('session')).toBe(true)
  runInNewContext(emptyStorageScript('second'), { localStorage })
  expect(stored.has('session')).toBe(false)
})

test('on Android a page finds a bridge that works, or none', () => {
  // What the web view runs after our script. The expression reads the same in Java and JavaScript.
  const library = 'node_modules/react-native-webview/android/src/main/java/com/reactnativecommunity/webview'
  const [, text] = /String js = (.*?\(\);");/s.exec(readFileSync(`${library}/RNCWebView.java`, 'utf8'))!
  const native = runInNewContext(text, { JAVASCRIPT_INTERFACE: 'ReactNativeWebView', injectedJavaScriptObject: null })
  const load = (window: { ReactNativeWebView?: object }, isHeard: boolean) => {
    const page = { window, addEventListener() {}, HTMLInputElement: class {} }
    for (const script of [androidScript(isHeard), native]) runInNewContext(script, page)
    return window
  }

  const bridge = { postMessage() {} }
  expect(load({ ReactNativeWebView: bridge }, true).ReactNativeWebView).toBe(bridge)
  const unheard = load({}, false)
  expect(unheard).not.toHaveProperty('ReactNativeWebView')
  // Some pages then bring one of their own, before or after.
  unheard.ReactNativeWebView = bridge
  for (const window of [unheard, load({ ReactNativeWebView: bridge }, false)]) {
    expect([window.ReactNativeWebView, window.ReactNativeWebView]).toEqual([bridge, bridge])
  }
})
