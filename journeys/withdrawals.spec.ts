import { consentsOf } from '../server/api/consents'
import { healthOf, linkHealthSource } from '../server/api/health'
import type { LocalServer } from '../server/server'
import type { OS } from '../src/utils/platform'
import { CONSENT_POST, postedConsents } from './support/consentSteps'
import { controlsOf, openBeforeTrackingPrompt } from './support/controlSteps'
import { pressInSidebar } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'

const swipeSidebarOpen = (phone: PhoneDriver) =>
  phone.page.evaluate(() => window.app.nav.dispatch({ type: 'OPEN_DRAWER' }))

async function glanceAtAnotherApp(phone: PhoneDriver) {
  await phone.toBackground()
  await phone.toForeground()
}

const WAYS_OUT: Record<string, (phone: PhoneDriver) => Promise<unknown>> = {
  'the back key': (phone) => phone.back(),
  async 'the sidebar'(phone) {
    await swipeSidebarOpen(phone)
    await pressInSidebar(phone, 'Profile & My Information')
  },
  async 'a log-out'(phone) {
    await swipeSidebarOpen(phone)
    await pressInSidebar(phone, 'Log Out')
  },
  'a tapped notification': (phone) => phone.emit('Branch.link', { params: { screen: 'earnings' } }),
  'a glance at another app': glanceAtAnotherApp,
  async 'closing the app'(phone) {
    await phone.toBackground()
    await phone.restart()
  },
}

const EXPERIMENTS = { HEALTH_KIT_EXPERIMENT: 'shortPermissionList', GOOGLE_FIT_EXPERIMENT: 'test' }

const PLATFORMS = [
  ['ios', 'AppleHealth', 'Apple Health'],
  ['android', 'GoogleFit', 'Google Fit'],
] as const

async function openHealthCentre(phone: PhoneDriver, server: LocalServer, os: OS) {
  consentsOf(server.account('ann')).health_self_reported = true
  await phone.always('GoogleFit.authorise', 'refused')
  await phone.start({ user: 'ann', os, experiments: EXPERIMENTS })
  await phone.open('HealthDataControlCenter')
}

for (const [os, source, platform] of PLATFORMS) {
  for (const [way, leave] of Object.entries(WAYS_OUT)) {
    test(`on ${os}, ${way} saves what was switched off, and nothing that was switched on`, async ({
      phone,
      server,
    }) => {
      const { toggle, expectSwitches } = controlsOf(phone)
      const ann = server.account('ann')
      linkHealthSource(ann, source)
      await openHealthCentre(phone, server, os)
      await expectSwitches({ 'Self-Reported Health Data': true, [platform]: true, 'Heart Health Study': false })

      await toggle('Health Data').click()
      await toggle('Heart Health Study').click()
      await leave(phone)

      await expect.poll(() => healthOf(ann).sources).toMatchObject([{ source, isDeleted: true }])
      await expect.poll(() => consentsOf(ann).health_self_reported).toBe(false)
      expect(server.calls('POST /policyAuthorization/custom')).toEqual([])
      expect(postedConsents(server)).not.toContain('health_observed true')
    })
  }

  test(`on ${os}, health data that is switched off before the sources have been read is unlinked`, async ({
    phone,
    server,
  }) => {
    const { toggle, expectSwitches } = controlsOf(phone)
    const ann = server.account('ann')
    linkHealthSource(ann, source)
    const endOutage = server.always('GET /health/sources', 400)
    await openHealthCentre(phone, server, os)
    await expectSwitches({ 'Self-Reported Health Data': true })
    await toggle('Health Data').click()
    await phone.back()
    await expect.poll(() => consentsOf(ann).health_self_reported).toBe(false)

    endOutage()
    await phone.restart()
    await expect.poll(() => healthOf(ann).sources, { timeout: 15_000 }).toMatchObject([{ source, isDeleted: true }])
  })
}

test('what is switched off after a first glance at another app is saved too', async ({ phone, server }) => {
  const { toggle, expectSwitches } = controlsOf(phone)
  await phone.start({ user: 'ann' })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true })
  await glanceAtAnotherApp(phone)
  await toggle('Personalized Ads').click()
  await phone.toBackground()
  await expect.poll(() => postedConsents(server)).toEqual(['personalized_ads false'])
})

test('what is switched on after the arrow is not saved once the page was left another way', async ({
  phone,
  server,
}) => {
  const { toggle, button, expectSwitches } = controlsOf(phone)
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true })
  server.hold(CONSENT_POST)
  await phone.page.clock.install()
  await toggle('Personalized Ads').click()
  await button('Back').click()
  await toggle('Precise Geolocation').click()
  await expectSwitches({ 'Precise Geolocation': true })
  await phone.back()
  // As long as the arrow waits for the server.
  await phone.page.clock.fastForward(3500)
  expect(await phone.events('Data Personalized Ads')).toHaveLength(1)
  expect(await phone.events('Data Precise Geo Data')).toEqual([])
})

for (const wasSaved of [true, false]) {
  test(`a consent that was ${wasSaved ? 'granted' : 'switched on and not saved'} shows as off once another page has withdrawn it`, async ({
    phone,
    server,
  }) => {
    const { toggle, save, expectSwitches } = controlsOf(phone)
    consentsOf(server.account('ann')).precise_geo_data = wasSaved
    await phone.start({ user: 'ann', os: 'android' })
    await phone.open('DataControlCenter')
    await expectSwitches({ 'Precise Geolocation': wasSaved })
    if (!wasSaved) await toggle('Precise Geolocation').click()
    await expectSwitches({ 'Precise Geolocation': true })
    await phone.open('LocationRewardsStatus')
    server.always('GET /policyAuthorization', 400)
    await phone.front.getByRole('button', { name: 'Turn off Location Rewards' }).click()
    await phone.page.getByRole('alertdialog').getByRole('button', { name: 'Settings' }).click()
    await phone.expectRoute('DataControlCenter')
    await expectSwitches({ 'Precise Geolocation': false })
    await save()
    expect(postedConsents(server)).toEqual(['precise_geo_data false'])
  })
}

test("the page's own tracking prompt saves nothing; closing the app over it does", async ({ phone, server }) => {
  const { toggle } = controlsOf(phone)
  await openBeforeTrackingPrompt(phone, server)
  await toggle('Precise Geolocation').click()
  await toggle('Personalized Ads').click()
  await expect(phone.page.getByRole('alertdialog')).toBeVisible()
  expect(await phone.events('Data Precise Geo Data')).toEqual([])

  await phone.toBackground()
  await expect.poll(() => postedConsents(server)).toEqual(['precise_geo_data false'])
})
