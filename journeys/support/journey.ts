import { resolve } from 'node:path'
import { test as base, expect, type Page } from '@playwright/test'
import type { ExampleName } from '../../server/accounts'
import { startServer, type LocalServer } from '../../server/server'
import type { Grants } from '../../simulator/device/grants'
import type { Assignment } from '../../src/api/records/experiments'
import type { OS } from '../../src/utils/platform'

type Start = {
  /** The example account whose tokens are in secure storage. Without one, nobody is signed in. */
  user?: ExampleName
  os?: OS
  /**
   * The permission prompts already answered. By default only tracking is, because Home would prompt for it. An example
   * account has permitted usage access on Android too.
   */
  permissions?: Grants
  /** The cohorts of every account; all others are "control". */
  experiments?: Record<string, string | Assignment>
}

/** Drives the simulated phone in a journey. */
export class PhoneDriver {
  /** What the app has reported so far. A journey that causes one on purpose takes it out. */
  readonly unhandledNavigations: string[] = []
  private hasStarted = false
  private readonly chosenOutcomes: NonNullable<Window['chosenOutcomes']> = []

  constructor(
    /** Everything on the screen: headers, sheets and dialogs too. */
    readonly page: Page,
    private readonly server: LocalServer,
  ) {}

  /** The page in front. Covered pages stay mounted, so look for things in here. */
  get front() {
    return this.page.getByTestId('front-page')
  }

  async start({ user, os = 'ios', experiments = {}, permissions }: Start = {}) {
    this.server.accounts.assign(experiments)
    await this.page.addInitScript(
      ({ tokens, chosenOutcomes, grants }) => {
        if (window !== top || sessionStorage.getItem('journey')) return
        sessionStorage.setItem('journey', 'started')
        for (const [name, token] of Object.entries<string>(tokens)) sessionStorage.setItem(name, token)
        localStorage.setItem('phone:grants', JSON.stringify(grants))
        localStorage.setItem('phone:usageAccess', String('jwt' in tokens))
        window.chosenOutcomes = chosenOutcomes
      },
      {
        tokens: user ? this.server.signIn(user) : {},
        chosenOutcomes: this.chosenOutcomes,
        grants: permissions ?? (user ? { tracking: 'granted' } : {}),
      },
    )
    await this.page.goto(`${this.server.url}/?os=${os}`)
    this.hasStarted = true
    await this.page.waitForFunction(
      (signsIn) => window.app?.route() && (!signsIn || window.app.store.getState().auth.isLoggedIn),
      !!user,
    )
    // Without a token, the start's requests go out only once the first screen shows.
    if (!user) await this.page.waitForFunction(() => window.app.store.getState().pendingRequests.pendingRequests.length)
  }

  /** Closes the app and opens it again. */
  async restart() {
    await this.page.reload()
    await this.page.waitForFunction(() => window.app?.route())
  }

  /** Opens any page by the name of its route. */
  open(route: string, params?: object) {
    return this.page.evaluate(([route, params]) => window.app.open(route, params), [route, params] as const)
  }

  expectRoute(name: string) {
    return expect.poll(() => this.page.evaluate(() => window.app.route())).toBe(name)
  }

  /** Chooses how the next call to a module or partner ends, also before the start. Else its sheet waits for a press. */
  next(call: string, outcome: string, data?: unknown) {
    return this.choose('next', call, outcome, data)
  }

  always(call: string, outcome: string, data?: unknown) {
    return this.choose('always', call, outcome, data)
  }

  emit(event: string, data?: unknown) {
    return this.page.evaluate(([event, data]) => window.phone.emit(event, data), [event, data] as const)
  }

  toBackground() {
    return this.page.evaluate(() => window.phone.toBackground())
  }

  toForeground() {
    return this.page.evaluate(() => window.phone.toForeground())
  }

  /** The Android back key, or the iOS edge swipe. */
  back() {
    return this.page.evaluate(() => (window.phone.os === 'android' && window.phone.pressBackKey()) || history.back())
  }

  /** The arguments of each call of that name: `expect.poll(() => phone.callsTo('Haptics.medium'))`. */
  callsTo(name: string) {
    return this.page.evaluate((name) => window.phone.callsTo(name), name)
  }

  /** The properties of each analytics event of that name. */
  events(name: string) {
    return this.page.evaluate((name) => window.phone.events(name), name)
  }

  private async choose(...choice: NonNullable<Window['chosenOutcomes']>[number]) {
    if (!this.hasStarted) return void this.chosenOutcomes.push(choice)
    await this.page.evaluate(([when, ...rest]) => window.phone[when](...rest), choice)
  }
}

/** For `test.use`: the slides of pages play, and what moves by itself moves. */
export const WITH_MOTION = { contextOptions: { reducedMotion: 'no-preference' } } as const

/**
 * Each journey has a server of its own, which serves the built app too. An uncaught error in the app fails it, and
 * so does a navigation that no navigator handles.
 */
export const test = base.extend<{ server: LocalServer; phone: PhoneDriver }>({
  // oxlint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern
  server: async ({}, use) => {
    const server = await startServer({ app: resolve('dist') })
    await use(server)
    await server.close()
  },
  phone: async ({ page, server }, use) => {
    const uncaught: Error[] = []
    page.on('pageerror', (error) => uncaught.push(error))
    const phone = new PhoneDriver(page, server)
    page.on('console', (line) => {
      if (line.text().startsWith('Unhandled navigation')) phone.unhandledNavigations.push(line.text())
    })
    await use(phone)
    expect(uncaught).toEqual([])
    expect(phone.unhandledNavigations).toEqual([])
  },
})

export { expect }
