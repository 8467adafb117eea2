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
  const exit = once(browser, 'exit')
  const send = overPipe(browser.stdio[3] as Writable, browser.stdio[4] as Readable, exit)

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
    // A browser that closes may go without an answer.
    send('Browser.close').catch(() => {})
    await exit
    rmSync(profile, { recursive: true, force: true, maxRetries: 5 })
  }

  return { newTab, close }
}

type Answer = { result?: Result; error?: { message: string } }

/** The DevTools protocol: messages in JSON, each ended by a zero byte. Once the browser is gone, every call fails. */
function overPipe(input: Writable, output: Readable, exit: Promise<unknown>) {
  const waiting = new Map<number, (answer: Answer) => void>()
  let lastId = 0
  let unfinished = ''

  output.setEncoding('utf8').on('data', (text) => {
    const messages = (unfinished + text).split('\0')
    unfinished = messages.pop()!
    for (const { id, ...answer } of messages.map((message) => JSON.parse(message))) {
      waiting.get(id)?.(answer)
      waiting.delete(id)
    }
  })
  let isGone = false
  const gone = { error: { message: 'The browser has gone away' } }
  void exit.then(() => {
    isGone = true
    for (const settle of waiting.values()) settle(gone)
  })

  return (method: string, params: object = {}, sessionId?: unknown) =>
    new Promise<Result>((resolve, reject) => {
      const settle = ({ result, error }: Answer) => (result ? resolve(result) : reject(new Error(error?.message)))
      if (isGone) return settle(gone)
      waiting.set(++lastId, settle)
      input.write(`${JSON.stringify({ id: lastId, method, params, sessionId })}\0`)
    })
}
