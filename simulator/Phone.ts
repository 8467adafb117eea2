import type { TextMessage } from '../server/server'
import type { AppStateName } from '../src/native/AppState'
import type { Unsubscribe } from '../src/native/nativeModule'
import type { OS } from '../src/utils/platform'

/** Storage that survives an app restart: the browser's storage, or memory in a test. */
export type Disk = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

/** A call that a stand-in received, as "Module.method". Secrets are redacted. */
export type Call = { name: string; args: unknown[] }

/** How a call ends, with whatever the outcome needs: a typed address, a reward. */
export type Choice<Outcome extends string = string> = { outcome: Outcome; data?: unknown }

export type PlannedOutcome = [when: 'next' | 'always', call: string, outcome: string, data?: unknown]

/** What the panel can do with a module: its calls with their outcomes, and its events with sample data. */
type ModuleInfo = { calls(): Record<string, string[]>; events: Record<string, unknown> }

/** A screen that is not the app's: a partner's sign-in, an ad, a permission prompt. */
export type OutsideScreen<Outcome extends string = string> = {
  title: string
  text?: string
  /** Outcome and the label of its button. The first is the default. */
  outcomes: Record<Outcome, string>
  /** A system dialog in the middle of the screen, in place of a sheet. */
  isDialog?: boolean
  /** The outcomes whose buttons are styled as destructive. */
  destructive?: string[]
  /** A text to type, such as an address or a reward. It comes back as the `data` of the choice. */
  field?: { label: string; value: string }
  /** Switches by name. Their final values are returned as the `data` of the choice. */
  switches?: Record<string, { label: string; on: boolean }>
  /** A web page that fills the screen, under a bar of this colour. */
  page?: { address: string; barColor?: string }
  /** Ends it with the first outcome, without a press. */
  closer?: AbortSignal
}

export type PhoneSetup = {
  os: OS
  localServer: string
  disk: Disk
  keychain: Disk
  /** Shows an outside screen and waits for a press. Without it every screen ends with its first outcome. */
  show?: (screen: OutsideScreen) => Promise<Choice>
}

export const MEMORY_PREFIX = 'phone:'

/** The simulated phone: state shared by the stand-ins and controlled by the panel and tests. It has no app logic. */
export class Phone {
  readonly calls: Call[] = []
  readonly texts: TextMessage[] = []
  readonly modules: ModuleInfo[] = []
  readonly backKeyHandlers = new Set<() => boolean>()
  appState: AppStateName = 'active'

  private readonly once = new Map<string, Choice[]>()
  private readonly standing = new Map<string, Choice>()
  private readonly listeners = new Map<string, Set<(data: never) => void>>()

  constructor(readonly setup: PhoneSetup) {}

  get os() {
    return this.setup.os
  }

  /** Chooses how the next such call ends. "failure", "silence" and "late" work for every call. */
  next(call: string, outcome: string, data?: unknown) {
    this.once.set(call, [...(this.once.get(call) ?? []), { outcome, data }])
    this.emit('Phone.planned')
  }

  /** Chooses how every such call ends; without an outcome, back to the default. */
  always(call: string, outcome?: string, data?: unknown) {
    if (outcome) this.standing.set(call, { outcome, data })
    else this.standing.delete(call)
    this.emit('Phone.planned')
  }

  /** Drops whatever was chosen for this call. */
  unplan(call: string) {
    this.once.delete(call)
    this.always(call)
  }

  planned(): PlannedOutcome[] {
    const once = [...this.once].flatMap(([call, choices]) =>
      choices.map(({ outcome, data }): PlannedOutcome => ['next', call, outcome, data]),
    )
    const standing = [...this.standing].map(([call, { outcome, data }]): PlannedOutcome => [
      'always',
      call,
      outcome,
      data,
    ])
    return [...once, ...standing]
  }

  peek(call: string): Choice | undefined {
    return this.once.get(call)?.[0] ?? this.standing.get(call)
  }

  /** For stand-ins: the outcome chosen for this call, if any. */
  take(call: string): Choice | undefined {
    const choice = this.once.get(call)?.shift()
    if (choice) this.emit('Phone.planned')
    return choice ?? this.standing.get(call)
  }

  /** For stand-ins: the outcome chosen beforehand, or else what the person presses on the outside screen. */
  async ask<Outcome extends string>(call: string, screen: OutsideScreen<Outcome>): Promise<Choice<Outcome>> {
    const { outcome, data = screen.field?.value } = this.take(call) ?? (await this.show(screen))
    return { outcome: outcome as Outcome, data }
  }

  /** For stand-ins: what the person presses on the outside screen, whatever was chosen beforehand. */
  async show(screen: OutsideScreen): Promise<Choice> {
    return this.setup.show?.(screen) ?? { outcome: Object.keys(screen.outcomes)[0] }
  }

  listen<Data>(event: string, listener: (data: Data) => void): Unsubscribe {
    const listeners = this.listeners.get(event) ?? new Set()
    this.listeners.set(event, listeners.add(listener))
    return () => void listeners.delete(listener)
  }

  emit(event: string, data?: unknown) {
    for (const listener of Array.from(this.listeners.get(event) ?? [])) listener(data as never)
  }

  record(call: Call) {
    this.calls.push(call)
    this.emit('Phone.call', call)
  }

  receiveText(message: TextMessage) {
    this.texts.push(message)
    this.emit('Phone.text', message)
  }

  /** For stand-ins: a value that survives an app restart, such as a permission or a partner's linked accounts. */
  memory<Value>(name: string, initial: Value) {
    const key = MEMORY_PREFIX + name
    return {
      get: (): Value => JSON.parse(this.setup.disk.getItem(key) ?? 'null') ?? initial,
      set: (value: Value) => {
        this.setup.disk.setItem(key, JSON.stringify(value))
        this.emit('Phone.memory')
      },
    }
  }

  setAppState(state: AppStateName) {
    if (state === this.appState) return
    this.appState = state
    this.emit('AppState.change', state)
  }

  toBackground() {
    if (this.os === 'ios') this.setAppState('inactive')
    this.setAppState('background')
  }

  toForeground() {
    this.setAppState('active')
  }

  /** For stand-ins: takes the app out of the foreground for a system prompt or another app, and back afterwards. */
  async whileAway<Result>(at: 'prompt' | 'otherApp', visit: () => Promise<Result>): Promise<Result> {
    if (this.appState !== 'active') return visit()
    if (at === 'prompt' && this.os === 'ios') this.setAppState('inactive')
    else this.toBackground()
    try {
      return await visit()
    } finally {
      this.toForeground()
    }
  }

  /** Dispatches a back key press to the app, newest handler first. Returns true if a handler consumed it. */
  pressBackKey() {
    return [...this.backKeyHandlers].reverse().some((handler) => handler())
  }

  /** The arguments of each call of that name. */
  callsTo(name: string): unknown[][] {
    return this.calls.filter((call) => call.name === name).map((call) => call.args)
  }

  /** The properties of each analytics event of that name. */
  events(name: string): Record<string, unknown>[] {
    const sent = this.callsTo('Mixpanel.track') as [string, Record<string, unknown>][]
    return sent.filter(([event]) => event === name).map(([, properties]) => properties)
  }
}
