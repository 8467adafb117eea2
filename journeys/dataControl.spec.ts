import { consentsOf } from '../server/api/consents'
import { healthOf, linkHealthSource } from '../server/api/health'
import { CONSENT_POST, postedConsents } from './support/consentSteps'
import { controlsOf, openBeforeTrackingPrompt } from './support/controlSteps'
import { expect, test } from './support/journey'

const FETCH = 'GET /policyAuthorization'
const HEALTH_ROW = { HEALTH_OPT_INS_CONTROL_CENTER_EXPERIMENT: 'test' }

test('the privacy centre saves by its back arrow, and drops what was left unsaved', async ({ phone, server }) => {
  const { button, toggle, answer, save, expectSwitches } = controlsOf(phone)
  await phone.start({ user: 'ann' })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true })
  await expect(phone.front.getByRole('button', { name: /^(Health|App Usage) Data/ })).toHaveCount(0)
  await toggle('Other Sensitive Data').click()
  await expectSwitches({ 'Racial / Ethnic Origin': true, 'Precise Geolocation': true })
  await button('Learn More').click()
  await phone.expectRoute('DataControlLearnMore')
  await button('Back').click()
  await expectSwitches({ 'Other Sensitive Data': false })

  await toggle('Data Dividends').click()
  await answer('No - Keep Earning More')
  await expectSwitches({ 'Data Dividends': true, 'Market Research': true, 'Personalized Ads': false })
  await toggle('Market Research').click()
  await answer('Turn Off')
  expect(postedConsents(server)).toEqual([])
  await save()
  expect(postedConsents(server)).toEqual([
    'personalized_ads false',
    'anonymous_research false',
    'sensitive_race_data false',
    'precise_geo_data false',
  ])
  expect(await phone.events('Data Precise Geo Data')).toMatchObject([{ source: 'Control Center', action: 'optOut' }])
})

test('the tracking prompt switches ads on, and wipes no other choice', async ({ phone, server }) => {
  const { toggle, save, expectSwitches } = controlsOf(phone)
  await openBeforeTrackingPrompt(phone, server)
  await toggle('Racial / Ethnic Origin').click()
  await toggle('Data Dividends').click()

  // Shows when the fetch after the prompt has arrived.
  consentsOf(server.account('ben')).precise_geo_data = false
  await phone.page.getByRole('alertdialog').getByRole('button', { name: 'Allow', exact: true }).click()
  await expectSwitches({ 'Precise Geolocation': false, 'Personalized Ads': true, 'Racial / Ethnic Origin': true })
  await save()
  expect(postedConsents(server)).toEqual([
    'personalized_ads true',
    'anonymous_research true',
    'sensitive_race_data true',
  ])
})

test('without the permission to track, ads are withdrawn at once and cannot be switched on', async ({
  phone,
  server,
}) => {
  const { toggle, expectSwitches } = controlsOf(phone)
  server.next(CONSENT_POST, 400)
  await phone.start({ user: 'ann', permissions: { tracking: 'blocked' } })
  await phone.open('DataControlCenter')
  for (const event of ['Data Personalized Ads', 'Data Precise Geo Data']) {
    await expect
      .poll(() => phone.events(event))
      .toMatchObject([{ action: 'optOut', reason: 'ATT not authorized', status: 'blocked' }])
  }
  expect(postedConsents(server).slice(0, 2)).toEqual(['personalized_ads false', 'precise_geo_data false'])
  await expect(phone.page.getByRole('alert')).toHaveCount(0)

  await toggle('Personalized Ads').click()
  const alert = phone.page.getByRole('alertdialog', { name: 'App Tracking Permission Required' })
  await expectSwitches({ 'Personalized Ads': false })
  await alert.getByRole('button', { name: 'Open Settings' }).click()
  await expect.poll(() => phone.callsTo('AppSettings.openAppSettings')).toHaveLength(1)
})

test('a covered privacy centre leaves alone what is granted on the page in front', async ({ phone }) => {
  const { expectSwitches } = controlsOf(phone)
  await phone.start({ user: 'ben', permissions: { tracking: 'blocked' } })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': false })
  await phone.open('DataPersonalizedOptIn')
  await phone.front.getByRole('button', { name: 'Get Data Dividends' }).click()
  await phone.expectRoute('DataOptInFinish')
  const consents = await phone.page.evaluate(() => window.app.store.getState().policyAuthorization)
  expect(consents).toMatchObject({ personalized_ads: true, anonymous_research: true })
})

test('a fetch or a withdrawal that fails is said, and the withdrawal holds until the server has it', async ({
  phone,
  server,
}) => {
  const { button, toggle, save, sidebarRow, expectSwitches } = controlsOf(phone)
  const recover = server.always(FETCH, 400)
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('DataControlCenter')
  await expect(phone.front.getByText("We couldn't load your current choices")).toBeVisible()
  recover()
  await button('Try again').click()
  await expectSwitches({ 'Personalized Ads': true })

  await toggle('Personalized Ads').click()
  await toggle('Precise Geolocation').click()
  server.next(CONSENT_POST, 400)
  await save()
  await expect(phone.page.getByRole('alert')).toContainText('Your choice counts from now on')
  await sidebarRow.click()
  await expectSwitches({ 'Personalized Ads': false, 'Precise Geolocation': true })
  await expect.poll(() => consentsOf(server.account('ann')).personalized_ads).toBe(false)
})

test('once the server answers again, the switches follow by themselves and keep what was switched meanwhile', async ({
  phone,
  server,
}) => {
  const { toggle, expectSwitches } = controlsOf(phone)
  const failure = phone.front.getByText("We couldn't load your current choices")
  await phone.start({ user: 'ann' })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true, 'Racial / Ethnic Origin': false })
  const recover = server.always(FETCH, 400)
  await phone.restart()
  await phone.open('DataControlCenter')
  await expect(failure).toBeVisible()
  await toggle('Precise Geolocation').click()

  consentsOf(server.account('ann')).sensitive_race_data = true
  recover()
  await expect(failure).toBeHidden()
  await expectSwitches({ 'Racial / Ethnic Origin': true, 'Precise Geolocation': true })
})

test('against a silent server the stored choices show and the arrow leaves, and all that was switched is saved', async ({
  phone,
  server,
}) => {
  const { toggle, button, save, sidebarRow, expectSwitches } = controlsOf(phone)
  const consents = consentsOf(server.account('ann'))
  const startReading = server.always(FETCH, 'silent')
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('DataControlCenter')
  await expect(button('Back')).toBeVisible()
  await expect(phone.front.getByRole('switch')).toHaveCount(0)
  startReading()
  await phone.restart()
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true })

  server.always(FETCH, 'silent')
  await phone.restart()
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Personalized Ads': true, 'Precise Geolocation': false })

  const release = server.hold(CONSENT_POST)
  await toggle('Personalized Ads').click()
  await button('Back').click()
  await expect.poll(() => postedConsents(server)).toEqual(['personalized_ads false'])
  await toggle('Precise Geolocation').click()
  await expect(sidebarRow).toBeInViewport({ timeout: 6000 })
  await sidebarRow.click()
  await toggle('Racial / Ethnic Origin').click()
  release()
  await expect.poll(() => consents.precise_geo_data).toBe(true)
  await expectSwitches({ 'Personalized Ads': false, 'Precise Geolocation': true, 'Racial / Ethnic Origin': true })
  await save()
  expect(consents).toMatchObject({ personalized_ads: false, precise_geo_data: true, sensitive_race_data: true })
})

test('the health centre saves consents, the unlink and studies, and says when the unlink fails', async ({
  phone,
  server,
}) => {
  const { button, toggle, answer, save, expectSwitches } = controlsOf(phone)
  const ann = server.account('ann')
  linkHealthSource(ann, 'AppleHealth')
  await phone.start({ user: 'ann', experiments: { ...HEALTH_ROW, HEALTH_KIT_EXPERIMENT: 'shortPermissionList' } })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Market Research': true })
  await toggle('Market Research').click()
  await answer('Turn Off')
  await button('Health Data: Off').click()

  await expectSwitches({ 'Heart Health Study': false, 'Apple Health': true })
  await toggle('Observed Health Data').click()
  await answer("I Don't Want to Earn More")
  await toggle('Self-Reported Health Data').click()
  await answer('Turn On Data Dividends')
  await toggle('Apple Health').click()
  await answer("Turn Off - I Don't Want to Earn More")
  await toggle('Apple Health').click()
  await toggle('Heart Health Study').click()
  await expectSwitches({ 'Observed Health Data': false, 'Apple Health': false, 'Custom Health Studies': true })

  server.next('POST /health/applehealth/disconnect', 400)
  await save()
  await expect(phone.page.getByRole('alert')).toContainText('Your choice counts from now on')
  expect(postedConsents(server)).toEqual([
    'anonymous_research false',
    'anonymous_research true',
    'health_self_reported true',
  ])
  expect(await phone.events('Custom Health Opt In')).toMatchObject([
    { policyId: 2, policyName: 'Heart Health Study', action: 'optIn' },
  ])
  expect(consentsOf(ann).customPolicies.map(({ authorized }) => authorized)).toEqual([false, true])

  await phone.page.evaluate(() => window.app.nav.dispatch({ type: 'CLOSE_DRAWER' }))
  await save()
  await expect(toggle('Apple Health')).not.toBeAttached()
  expect(healthOf(ann).sources).toMatchObject([{ isDeleted: true }])
  expect(postedConsents(server)).toHaveLength(3)
})

test('on Android, switching health data off unlinks Google Fit, also when it is switched on again', async ({
  phone,
  server,
}) => {
  const { button, toggle, save, expectSwitches } = controlsOf(phone)
  const ann = server.account('ann')
  linkHealthSource(ann, 'GoogleFit')
  await phone.always('GoogleFit.authorise', 'refused')
  consentsOf(ann).health_self_reported = true
  await phone.start({ user: 'ann', os: 'android', experiments: { ...HEALTH_ROW, GOOGLE_FIT_EXPERIMENT: 'test' } })
  await phone.open('DataControlCenter')
  await button('Health Data: On').click()
  await expectSwitches({ 'Self-Reported Health Data': true, 'Google Fit': true })

  await toggle('Health Data').click()
  await toggle('Health Data').click()
  await expectSwitches({ 'Observed Health Data': true, 'Google Fit': false })
  await save()
  await expect(toggle('Google Fit')).not.toBeAttached()
  expect(healthOf(ann).sources).toMatchObject([{ source: 'GoogleFit', isDeleted: true }])
  expect(postedConsents(server)).toEqual(['health_observed true'])
  expect(await phone.callsTo('GoogleFit.disconnect')).toHaveLength(1)
  expect(await phone.events('Health Google Fit Opt Out')).toMatchObject([{ source: 'Health Data Control Center' }])
})

test('the policy rows open their pages, and "Delete My Account" its own', async ({ phone, server }) => {
  const { button } = controlsOf(phone)
  await phone.start({ user: 'ann' })
  await phone.open('DataControlCenter')
  for (const name of ['Terms & Conditions', 'Privacy Policy']) {
    await button(name).click()
    await phone.page.getByRole('dialog', { name: 'System browser' }).getByRole('button').first().click()
  }
  expect(await phone.callsTo('AddressOpener.open')).toEqual([
    [`${server.url}/site/terms`],
    [`${server.url}/site/privacy`],
  ])

  await phone.next('InAppBrowser.open', 'failure')
  await button('Your Privacy Choices').click()
  await phone.page.getByRole('dialog', { name: 'System browser' }).getByRole('button').first().click()
  expect(await phone.callsTo('InAppBrowser.open')).toMatchObject([
    [`${server.url}/site/privacy-choices`, { dismissButtonStyle: 'cancel' }],
  ])
  expect(await phone.events('Data Privacy Center Browser Opened')).toHaveLength(1)

  await button('Delete My Account').click()
  await phone.expectRoute('DeleteAccount')
})

test('the app-usage centre asks before it switches off, and its back key saves that', async ({ phone, server }) => {
  const { button, toggle, answer, save, expectSwitches } = controlsOf(phone)
  Object.assign(consentsOf(server.account('ann')), {
    app_usage_data_playtime_rewards: true,
    app_usage_data_research_personalized_ads: true,
  })
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('DataControlCenter')
  await button('App Usage Data: On').click()
  await expectSwitches({ 'Playtime Tracking': true })
  await toggle('Playtime Tracking').click()
  await answer('Yes - Turn Off App Usage Data')
  await toggle('App Usage Data Dividends').click()
  await answer('No - Keep App Usage Data Enabled')
  await expectSwitches({ 'Playtime Tracking': false, 'App Usage Data Dividends': true })
  await phone.back()

  await button('App Usage Data: On').click()
  await expectSwitches({ 'Playtime Tracking': false })
  // Without playtime tracking there is nothing to ask.
  await toggle('App Usage Data').click()
  await save()
  expect(postedConsents(server)).toEqual([
    'app_usage_data_playtime_rewards false',
    'app_usage_data_research_personalized_ads false',
  ])
})

test('a consent that was granted is withdrawn again, also when no fetch has confirmed it', async ({
  phone,
  server,
}) => {
  const { toggle, save, sidebarRow, expectSwitches } = controlsOf(phone)
  await phone.start({ user: 'ann' })
  await phone.open('DataControlCenter')
  await expectSwitches({ 'Precise Geolocation': false })
  server.always(FETCH, 400)
  for (const isOn of [true, false]) {
    await toggle('Precise Geolocation').click()
    await expectSwitches({ 'Precise Geolocation': isOn })
    await save()
    await sidebarRow.click()
  }
  expect(postedConsents(server)).toEqual(['precise_geo_data true', 'precise_geo_data false'])
})
