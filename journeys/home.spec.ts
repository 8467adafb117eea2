/*
 * Covers what Home does around its start: the partner modules it calls, the ten-second wait before
 * in-app messages, the fetches at the start and at a return, the health sync, and its rest under
 * another page. The tests compare the calls recorded on the phone and on the server. Several
 * replace the page's clock before the phone starts, since timers set earlier would run on real
 * time. Absences are checked only after a sign that Home is up or that the requests have ended.
 */
import { controlsOf } from '../server/api/app'
import { consentsOf } from '../server/api/consents'
import { linkHealthSource } from '../server/api/health'
import { withinOneDay } from '../simulator/withinOneDay'
import { openSidebar, sidebarOf } from './support/frameSteps'
import { expect, test, type PhoneDriver, WITH_MOTION } from './support/journey'

const HOLD = 10_000
const WITH_LOCATION = {
  tracking: 'granted',
  location: 'granted',
  locationAlways: 'granted',
  notifications: 'granted',
} as const
const HEALTH_ON = { HEALTH_KIT_EXPERIMENT: 'shortPermissionList', GOOGLE_FIT_EXPERIMENT: 'test' }

/**
 * Takes the single start of AppsFlyer as the sign that Home is up. The call counts as soon as it
 * is made, so this works even when it is never answered.
 */
const hasMounted = (phone: PhoneDriver) => expect.poll(() => phone.callsTo('AppsFlyer.start')).toHaveLength(1)

test('Home starts its partners, and a refusal of tracking withdraws two consents', async ({ phone, server }) => {
  await phone.next('Tracking.requestTracking', 'blocked')
  await phone.next('Rokt.initialise', 'failure')
  await phone.next('Inmarket.onLocationRewardsShown', 'failure')
  await phone.start({ user: 'ann', permissions: {} })

  await expect.poll(() => phone.events('ATT Permission Status')).toMatchObject([{ permission: 'blocked' }])
  expect(server.calls('POST /policyAuthorization')).toHaveLength(2)
  expect(await phone.callsTo('AppsFlyer.setCustomerUserId')).toEqual([['1001']])
  await expect
    .poll(() => phone.events('[Bank Fees] Not Eligible to fetch bank fees'))
    .toMatchObject([{ daysElapsed: 0 }])
  // The two partner failures prepared above must not be reported as errors.
  expect(await phone.callsTo('Sentry.captureException')).toEqual([])
})

test('Home answers a tap while none of its start-up work has ended', async ({ phone, server }) => {
  // The held requests are never released, and the silent modules never answer, so the sidebar has
  // to open with all of this work pending.
  for (const call of ['GET /bankFee/summary', 'GET /health/sources']) server.hold(call)
  for (const call of ['Microblink.initialize', 'Rokt.initialise', 'AppsFlyer.start'])
    await phone.always(call, 'silence')
  await phone.start({ user: 'ann', os: 'android', experiments: HEALTH_ON })
  await hasMounted(phone)

  await openSidebar(phone)
  await expect(sidebarOf(phone)).toBeVisible()
})

test('in-app messages wait ten seconds, give way to a location reward, and can be answered', async ({
  phone,
  server,
}) => {
  const answer = { eventType: 'messageActionTaken', actionName: 'requeue-Loans' }
  // Returns the assertion without its matcher, so each use starts a new poll with the count it
  // expects.
  const listening = () => expect.poll(() => phone.callsTo('CustomerIO.onInAppMessage'))
  consentsOf(server.account('ann')).precise_geo_data = true
  await phone.page.clock.install()
  await phone.start({ user: 'ann', os: 'android', permissions: WITH_LOCATION })
  await hasMounted(phone)
  // Nothing may start before the hold is over, so this has to be read before the clock moves.
  expect(await phone.callsTo('CustomerIO.start')).toEqual([])
  await phone.page.clock.fastForward(HOLD)
  await listening().toHaveLength(1)

  await phone.emit('Inmarket.onLocationRewardsShown')
  await phone.page.clock.runFor(100)
  // Sent while the location reward is showing, when no one should be listening. Were it heard, the
  // event list below would hold a second entry.
  await phone.emit('CustomerIO.messageActionTaken', { ...answer, actionName: 'requeue-Unheard' })
  await phone.emit('Inmarket.onLocationRewardsDismissed')
  await phone.expectRoute('LocationRewardsSuccess')

  // The dismissal brings a second subscription, but CustomerIO itself is started only once, as the
  // last line checks.
  await listening().toHaveLength(2)
  await phone.emit('CustomerIO.messageActionTaken', answer)
  await expect.poll(() => phone.events('FeatureFormNotYet')).toMatchObject([{ feature: 'Loans' }])
  expect(server.calls('POST /features/saveUserFeatureInteraction').map(({ body }) => body)).toEqual([
    { featureName: 'Loans', interaction: 'FEATURE_FORM_NOT_YET' },
  ])
  expect(await phone.callsTo('CustomerIO.start')).toHaveLength(1)
})

test('the kill switch keeps in-app messages off until the server lifts it', async ({ phone, server }) => {
  controlsOf(server.accounts).inAppMessagingKillSwitch = true
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  // The switch has to reach the store before the hold runs out, otherwise the messages could start
  // before the app knows that they are off.
  await phone.page.waitForFunction(() => window.app.store.getState().zuvi.controls.inAppMessagingKillSwitch)
  await hasMounted(phone)
  await phone.page.clock.fastForward(HOLD)
  await phone.toBackground()
  expect(await phone.callsTo('CustomerIO.start')).toEqual([])

  // Changed while the app is in the background, so only the return can bring the new value to the
  // phone.
  controlsOf(server.accounts).inAppMessagingKillSwitch = false
  await phone.toForeground()
  await expect.poll(() => phone.callsTo('CustomerIO.identify')).toEqual([['1001']])
})

for (const [os, source, syncCall] of [
  ['ios', 'AppleHealth', 'HealthKit.getStepCount'],
  ['android', 'GoogleFit', 'GoogleFit.authorise'],
] as const) {
  test(`on ${os} each fetch goes out once at the start, and once at a return`, async ({ phone, server }) => {
    // The number of server calls already judged. The second round looks only at calls after it, so
    // a fetch from the start does not count as a repeat at the return.
    let seen = 0
    async function expectEachOnce(...awaited: string[]) {
      const reads = () =>
        server
          .calls()
          .slice(seen)
          .map(({ call }) => call)
          .filter((call) => call.startsWith('GET'))
      await expect.poll(reads).toEqual(expect.arrayContaining(awaited))
      // Waits until no request is pending, so that a late repeat is not missed.
      await phone.page.waitForFunction(() =>
        window.app.store.getState().pendingRequests.pendingRequests.every(({ isPending }) => !isPending),
      )
      // Keeps a call from its second occurrence on: for A, B, A the last A has first index 0 and
      // own index 2, so the result is [A].
      const repeated = reads().filter((call, index, all) => all.indexOf(call) < index)
      // A health sync with metrics due reads the consents once more, right before it uploads.
      expect([[], ['GET /policyAuthorization']]).toContainEqual(repeated)
      seen = server.calls().length
    }

    // While nothing is linked, the card that offers the link fetches the sources too.
    if (os === 'ios') linkHealthSource(server.account('ann'), source)
    await phone.always('GoogleFit.authorise', 'granted')
    // Freeze the time during startup, however slow the machine: some fetches are due again after three seconds.
    const start = withinOneDay()
    await phone.page.clock.setFixedTime(start)
    await phone.start({ user: 'ann', os, experiments: HEALTH_ON })
    const ofLowerSections = ['GET /email/linksv2', 'GET /insurance/accounts']
    await expectEachOnce(
      'GET /user',
      'GET /tasks/incomplete',
      'GET /health/sources',
      'GET /bankFee/summary',
      ...ofLowerSections,
    )

    await phone.toBackground()
    // Moves the clock a minute on, while the app is away, so that fetches with a short waiting
    // time are due at the return.
    await phone.page.clock.setFixedTime(start + 60_000)
    await phone.toForeground()
    await expectEachOnce('GET /app/controls', 'GET /health/sources', 'GET /email/linksv2')
  })

  test(`on ${os} a cold start syncs health data once the experiments have arrived`, async ({ phone, server }) => {
    linkHealthSource(server.account('ann'), source)
    await phone.always('GoogleFit.authorise', 'granted')
    await phone.start({ user: 'ann', os, experiments: HEALTH_ON })
    await expect.poll(() => phone.callsTo(syncCall)).not.toEqual([])

    // The experiments come with the user, so holding this answer shows whether the sync waits for
    // them.
    const answerUser = server.hold('GET /user')
    await phone.restart()
    await hasMounted(phone)
    // The first run did sync, so an empty list here relies on the restart beginning a new record
    // of calls.
    expect(await phone.callsTo(syncCall)).toEqual([])
    answerUser()
    await expect.poll(() => phone.callsTo(syncCall)).not.toEqual([])
  })
}

test.describe('with motion', () => {
  test.use(WITH_MOTION)

  test('Home rests while another page covers it', async ({ phone }) => {
    await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS: 'test' } })
    await expect(phone.front.getByTestId('lower-sections')).toBeVisible()
    // Counts the DOM changes anywhere inside Home for six seconds. Home has to stay in the
    // document under the other page, or there would be no element to observe.
    const changesOfHome = () =>
      phone.page.evaluate(async () => {
        let changes = 0
        const observer = new MutationObserver((records) => (changes += records.length))
        const home = document.querySelector('[data-testid="task-list"]')!
        observer.observe(home, { subtree: true, childList: true, attributes: true, characterData: true })
        await new Promise((resolve) => setTimeout(resolve, 6000))
        observer.disconnect()
        return changes
      })
    // Shows that Home does change while it is in front; without this, the zero below would prove
    // nothing.
    expect(await changesOfHome()).toBeGreaterThan(0)

    await phone.open('DataControlCenter')
    await expect(phone.front).toContainText('Learn More')
    // Lets the page transition end, so that its own changes are not counted.
    await phone.page.waitForTimeout(1000)
    expect(await changesOfHome()).toBe(0)
  })
})
