// Chromium without a debugger attached. Under Playwright it parses each startup script a second time, for stack traces.
// That adds a quarter to the baseline's startup time, which real users never see.
import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Readable, Writable } from 'node:stream'
import { findBrowser } from '../findBrowser.mjs'

const FLAGS = [
  '--headless',
  '--no-sandbox',
  '--no-first-run',
  '--no-startup-window',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-extensions',
  '--hide-scrollbars',
  '--lang=en-US',
  '--remote-debugging-pipe',
]
const PHONE = { width: 390, height: 844, deviceScaleFactor: 1, mobile: false }

type Result = { result: { value: unknown; description?: string } } & Record<string, unknown>

export type PlainBrowser = ReturnType<typeof openPlainBrowser>
export type Tab = Awaited<ReturnType<PlainBrowser['newTab']>>

export function openPlainBrowser() {
  const profile = mkdtempSync(join(tmpdir(), 'bench-'))
  const browser = spawn(findBrowser()!, [...FLAGS, `--user-data-dir=${profile}`], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
  })
  const send = overPipe(browser.stdio[3] as Writable, browser.stdio[4] as Readable)

  /** A tab of a phone's size, with an empty cache and empty storage. */
  async function newTab() {
    const { browserContextId } = await send('Target.createBrowserContext')
    const { targetId } = await send('Target.createTarget', { url: 'about:blank', browserContextId })
    const { sessionId } = await send('Target.attachToTarget', { targetId, flatten: true })
    const tell = (method: string, params?: object) => send(method, params, sessionId)
    await tell('Page.enable')
    await tell('Emulation.setDeviceMetricsOverride', PHONE)

    return {
      tell,
      runFirst: (source: string) => tell('Page.addScriptToEvaluateOnNewDocument', { source }),
      open: (url: string) => tell('Page.navigate', { url }),
      async evaluate<Value>(expression: string): Promise<Value> {
        const answer = await tell('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })
        if (answer.exceptionDetails) throw new Error(answer.result.description)
        return answer.result.value as Value
      },
      close: () => send('Target.disposeBrowserContext', { browserContextId }),
    }
  }

  async function close() {
    await Promise.all([once(browser, 'exit'), send('Browser.close')])
    rmSync(profile, { recursive: true, force: true, maxRetries: 5 })
  }

  return { newTab, close }
}

/** The DevTools protocol: messages in JSON, each ended by a zero byte. */
function overPipe(input: Writable, output: Readable) {
  const waiting = new Map<number, (answer: { result: Result; error?: { message: string } }) => void>()
  let lastId = 0
  let unfinished = ''

  output.setEncoding('utf8').on('data', (text) => {
    const messages = (unfinished + text).split('\0')
    unfinished = messages.pop()!
    for (const answer of messages.map((message) => JSON.parse(message))) waiting.get(answer.id)?.(answer)
  })

  return (method: string, params: object = {}, sessionId?: unknown) =>
    new Promise<Result>((resolve, reject) => {
      waiting.set(++lastId, ({ result, error }) => (error ? reject(new Error(error.message)) : resolve(result)))
      input.write(`${JSON.stringify({ id: lastId, method, params, sessionId })}\0`)
    })
}
