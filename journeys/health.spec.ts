/*
 * Follows the link between the phone's health source and the account: the first link with its
 * bonus, refusals, failed saves, repair, withdrawn consent, the list of weeks and the unlink. The
 * tests prepare the account on the server and the answers of the phone's health module, then walk
 * the pages and compare what the user reads with the recorded server calls and events. A prepared
 * failure or a held answer has to be in place before the press that sends the request.
 */
import { daysAgo } from '../server/accounts'
import { consentsOf } from '../server/api/consents'
import { healthOf, linkHealthSource } from '../server/api/health'
import { readOpenOutcome } from './support/accountSteps'
import { card } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { button, heading, press } from './support/pageSteps'

const experiments = { HEALTH_KIT_EXPERIMENT: 'shortPermissionList', GOOGLE_FIT_EXPERIMENT: 'test' }
const FAILURE = 'There has been an error. Please try again'

const flash = (phone: PhoneDriver) => phone.page.getByRole('alert')

const activate = (phone: PhoneDriver) => card(phone, 'Health Rewards').getByRole('button', { name: 'Activate' }).click()

/**
 * Ends on the last instruction without leaving it, because the button that follows differs: a
 * first link goes on with 'Try Linking Again', a repair with 'Re-test Connection'.
 */
async function walkTheSteps(phone: PhoneDriver) {
  await press(phone, 'Check Apple Health Access')
  for (const title of ['Go to the “Sharing” tab in the Apple Health App', 'Scroll down and click “Apps”']) {
    await expect(heading(phone, title)).toBeVisible()
    await press(phone, 'Next')
  }
  await expect(heading(phone, 'Ensure all access has been granted to Zuvi')).toBeVisible()
}

// The same journey runs on both platforms; only the names, the upload endpoint and the number of
// upload calls differ.
for (const { os, name, family, uploadCall, uploads } of [
  { os: 'ios', name: 'Apple Health', family: '[Healthkit]', uploadCall: 'POST /Live/health-metrics', uploads: 8 },
  {
    os: 'android',
    name: 'Google Fit',
    family: '[GoogleFit]',
    uploadCall: 'POST /health/googlefit/saveMetrics',
    uploads: 2,
  },
] as const) {
  test(`${name} is linked only once the research consent is recorded, and pays`, async ({ phone, server }) => {
    const optIns = () => phone.events('[HealthRewardsDataDividends] Opt In HealthRewardsDataDividendsOptInPageOne')
    await phone.start({ user: 'ben', os, experiments })
    await activate(phone)
    await expect(phone.front).toContainText(`Connect ${name}, get 100 pts`)
    await expect(phone.front).toContainText('Earn 10 pts every week!')
    await press(phone, 'Continue', 'Why is this needed?')
    await phone.expectRoute('HealthDataControlCenterLearnMore')
    await phone.back()

    // Only one answer fails, so the same button works at the second press. In between, the page
    // must not move on and no opt-in may be logged.
    server.next('POST /policyAuthorization', 400)
    await press(phone, 'Turn On Data Dividends')
    await expect(flash(phone)).toHaveText(FAILURE)
    await expect(phone.front).not.toContainText('Personalized Ads')
    expect(await optIns()).toEqual([])

    await press(phone, 'Turn On Data Dividends')
    await expect(heading(phone, 'Data Dividends activated!')).toBeVisible()
    expect(await optIns()).toHaveLength(1)
    // toEqual also rejects extra keys, so the opt-in may grant the research consent but no other.
    // The custom policies only have to be present.
    expect(consentsOf(server.account('ben'))).toEqual({ anonymous_research: true, customPolicies: expect.anything() })
    await press(phone, 'Continue')
    await expect(heading(phone, `Connect ${name}`)).toBeVisible()

    // Back drops the consent pages, and they do not show again.
    await press(phone, 'Back')
    await expect(heading(phone, 'Earn health rewards, automatically')).toBeVisible()
    await press(phone, 'Continue', 'Connect')
    // The permission dialog names its button differently on the two platforms. The anchored
    // pattern accepts either label as a whole, not a longer one that contains it.
    await phone.page
      .getByRole('dialog')
      .getByRole('button', { name: /^(Turn On All|Allow)$/ })
      .click()
    await expect(phone.front).toContainText(`You got 100 pts. Keep ${name} connected and open app weekly`)
    // Compares the number of uploads and their flag in one step: for Google Fit the list has to be
    // exactly [true, true], so a missing, an additional or a non-historic upload fails.
    expect(server.calls(uploadCall).map(({ body }) => body.isHistoricPull)).toEqual(Array(uploads).fill(true))

    await press(phone, 'Done')
    await phone.expectRoute('TaskList')
    await expect(card(phone, 'Health Rewards')).toContainText('Tap to learn more')
    await expect(phone.page.getByText('1,350')).toBeVisible()
    expect(await phone.events(`${family} Success Page Done clicked`)).toMatchObject([{ firstTimeLink: true }])
  })
}

test('refused Apple Health access leads through the settings, and is granted at a later try', async ({ phone }) => {
  // This answer holds for the whole test, except where a later next() puts another in its place
  // for one call.
  await phone.always('HealthKit.initHealthKit', 'refused')
  await phone.start({ user: 'ann', experiments })
  await activate(phone)
  await press(phone, 'Continue', 'Connect')
  await expect(phone.front).toContainText("We're not sure you successfully linked Apple Health Access.")
  await walkTheSteps(phone)
  await press(phone, 'Try Linking Again')
  await phone.expectRoute('AppleHealthError')

  await walkTheSteps(phone)
  // The tap on the link is recorded although opening fails, and the page has to stay usable, since
  // the retry below is pressed on it.
  await phone.next('AddressOpener.open', 'failure')
  await phone.front.getByRole('link', { name: 'Click here to open Apple Health ↗' }).click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([['x-apple-health://SharingOverview']])
  await phone.next('HealthKit.initHealthKit', 'granted')
  await press(phone, 'Try Linking Again')
  await expect(phone.front).toContainText('You got 100 pts.')
})

test('Google Fit can be left for later, and tried again after a refusal or a failed save', async ({
  phone,
  server,
}) => {
  await phone.always('GoogleFit.authorise', 'refused')
  await phone.start({ user: 'ann', os: 'android', experiments })
  await activate(phone)
  await press(phone, "I'll Do This Later")
  await phone.expectRoute('TaskList')

  await activate(phone)
  await press(phone, 'Continue', 'Connect', 'Check Google Fit Access')
  // One refusal comes from 'Connect' and one from 'Check Google Fit Access'. Waiting for both
  // ensures that the second request has ended before the page is left.
  await expect.poll(() => phone.events('[GoogleFit] GoogleFit permission not granted')).toHaveLength(2)
  await press(phone, "I'll Do This Later")
  await phone.expectRoute('TaskList')

  await activate(phone)
  await press(phone, 'Continue', 'Connect')
  await phone.expectRoute('GoogleFitError')
  await phone.next('GoogleFit.authorise', 'granted')
  // The phone grants access but the server fails to save the link, so the outcome is open: the
  // message says that the link may exist, and the next press settles it.
  server.next('POST /health/googlefit/connect', 500)
  await press(phone, 'Check Google Fit Access')
  await readOpenOutcome(phone, 'your Google Fit may be linked already')
  await press(phone, 'Check Google Fit Access')
  await expect(phone.front).toContainText('You got 100 pts.')
})

test('a link that ends after the user went back opens no page', async ({ phone, server }) => {
  await phone.always('GoogleFit.authorise', 'granted')
  await phone.start({ user: 'ann', os: 'android', experiments })
  // The connect request stays unanswered until release() is called, which leaves time to go back
  // while the link is still under way.
  const release = server.hold('POST /health/googlefit/connect')
  await activate(phone)
  await press(phone, 'Continue', 'Connect', 'Back')
  await phone.expectRoute('GoogleFitStart')
  release()
  // The uploads show that the link went on after the release. Without this wait, the check for a
  // missing success page could pass before the link had ended.
  await expect.poll(() => server.calls('POST /health/googlefit/saveMetrics')).toHaveLength(2)
  await press(phone, 'Close')
  await phone.expectRoute('TaskList')
  expect(await phone.events('View GoogleFitRewardsSuccess')).toEqual([])
})

test('a lost link leads to help while there is no data, and is then repaired', async ({ phone, server }) => {
  // Goes from the card on Home to the final test of the connection. The result depends on the
  // HealthKit answer that the caller has prepared: refused leads to the help page, granted to the
  // success page.
  const relink = async () => {
    await card(phone, 'Health Rewards').getByRole('button', { name: 'Fix Error' }).click()
    await press(phone, 'Relink Apple Health')
    await expect(phone.front).toContainText('Check your Apple Health Access settings to fix issue.')
    await expect(button(phone, "I'll Do This Later")).toBeHidden()
    // Going back and in again checks that the help page can be left and reopened before its steps
    // are walked.
    await press(phone, 'Back', 'Relink Apple Health')
    await walkTheSteps(phone)
    await press(phone, 'Re-test Connection')
  }
  // The server knows the link while the phone is refused access, and this mismatch is what makes
  // the card offer 'Fix Error'.
  linkHealthSource(server.account('ann'), 'AppleHealth')
  await phone.next('HealthKit.initHealthKit', 'refused')
  await phone.always('InAppBrowser.open', 'closed')
  await phone.start({ user: 'ann', experiments })

  await relink()
  await expect(heading(phone, 'No Apple Health data found')).toBeVisible()
  await phone.front.getByRole('link', { name: 'Contact Support ↗' }).click()
  // No call may be recorded at the first poll; the optional chaining then gives undefined instead
  // of throwing on the missing entry.
  await expect
    .poll(async () => (await phone.callsTo('InAppBrowser.open'))[0]?.[0])
    .toContain('/hc/en-us/requests/new?ticket_form_id=')
  await press(phone, 'Close')
  await phone.expectRoute('TaskList')

  await phone.next('HealthKit.initHealthKit', 'granted')
  await relink()
  await expect(phone.front).toContainText('Apple Health re-linked. Keep Apple Health connected')
  // A repaired link is not a first link, so it must not promise the bonus again.
  await expect(phone.front).not.toContainText('100 pts')
  await press(phone, 'Done')
  await expect(card(phone, 'Health Rewards')).toContainText('Tap to learn more')
  expect(await phone.events('[Error flows] fix error clicked')).toContainEqual(
    expect.objectContaining({ source: 'health_account_details', error_type: 'apple_health_error' }),
  )
})

test('a link whose research consent was withdrawn uploads nothing until it is granted again', async ({
  phone,
  server,
}) => {
  const UPLOAD = 'POST /health/googlefit/saveMetrics'
  linkHealthSource(server.account('ann'), 'GoogleFit')
  // The source stays linked while its consent is gone. Both ways to relink, the error page and the
  // card on Home, then have to lead to the opt-in page before anything is uploaded.
  consentsOf(server.account('ann')).anonymous_research = false
  await phone.always('GoogleFit.authorise', 'granted')
  await phone.start({ user: 'ann', os: 'android', experiments })
  await phone.open('GoogleFit', { screen: 'GoogleFitError' })
  await press(phone, 'Check Google Fit Access')
  await phone.expectRoute('HealthRewardsDataDividendsOptInPageOne')

  await phone.open('TaskList')
  await card(phone, 'Health Rewards').getByRole('button', { name: 'Fix Error' }).click()
  await press(phone, 'Relink Google Fit')
  await phone.expectRoute('HealthRewardsDataDividendsOptInPageOne')
  expect(server.calls(UPLOAD)).toEqual([])
  await press(phone, 'Turn On Data Dividends', 'Continue', 'Connect', 'Done')
  await phone.expectRoute('TaskList')
  expect(server.calls(UPLOAD)).toHaveLength(2)
})

test('the weeks load page by page, and a page that failed is not skipped', async ({ phone, server }) => {
  const WEEKS = 'GET /health/applehealth/weeklyrewards'
  const ann = server.account('ann')
  linkHealthSource(ann, 'AppleHealth')
  // Week 11 is missing: the entries lie 70 and 84 days back, so one row without data belongs
  // between them. Ten entries fill the first page, hence that row can only appear once the second
  // page has arrived.
  const weeksAgo = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13]
  healthOf(ann).weeklyRewards.AppleHealth = weeksAgo.map((weeks) => ({ createdAt: daysAgo(7 * weeks) }))
  await phone.start({ user: 'ann', experiments })
  await phone.open('AppleHealth', { screen: 'AppleHealthAccountDetails' })
  await expect(phone.front).toContainText('Open the Zuvi app weekly to automatically earn 10 pts/week')
  const list = phone.front.getByTestId('week-list')
  await expect(list.getByRole('group').first()).toContainText('New data synced+10 pts')

  // The first page is already on screen, so this failure hits the request for page 2.
  server.next(WEEKS, 400)
  await list.hover()
  // Repeats the scroll until the failed page has been asked for again and the gap shows. The short
  // inner timeout ends a fruitless round early, so that another can begin.
  await expect(async () => {
    await phone.page.mouse.wheel(0, -140) // away from the end, but too little for a pull to refresh
    // Waits for a frame between the two wheel moves, so that the list can notice it has left its
    // end before it is sent back there.
    await phone.page.evaluate(() => new Promise(requestAnimationFrame))
    await phone.page.mouse.wheel(0, 3000)
    await expect(list.getByText('No data synced')).toHaveCount(1, { timeout: 1000 })
  }).toPass()
  // Page 2 has to be asked for twice in a row. A list that counted on after the failure would give
  // 1, 2, 3 and lose ten weeks.
  expect(
    server
      .calls(WEEKS)
      .slice(0, 3)
      .map(({ query }) => query),
  ).toEqual(['1', '2', '2'].map((page) => ({ limit: '10', page })))
})

test('an unlink that fails says so, and one that works ends the link on the phone too', async ({ phone, server }) => {
  // Keeps the server's own record of the link, so its isDeleted flag can be read after both
  // attempts.
  const source = linkHealthSource(server.account('ann'), 'GoogleFit')
  await phone.always('GoogleFit.authorise', 'granted')
  await phone.start({ user: 'ann', os: 'android', experiments })
  await card(phone, 'Health Rewards').getByText('Tap to learn more').click()
  await expect(button(phone, 'Unlink Google Fit')).toBeVisible()
  await expect(button(phone, 'Relink Google Fit')).toBeHidden()
  await press(phone, 'Unlink Google Fit')
  await expect(heading(phone, 'Do you want to unlink Google Fit and stop earning rewards?')).toBeVisible()

  server.next('POST /health/googlefit/disconnect', 400)
  // Declining closes the question and leaves the link alone, so the unlink is started anew, and
  // its confirmation meets the failure.
  await press(phone, 'No, Keep Earning Rewards', 'Unlink Google Fit', 'Yes, Unlink Account')
  await expect(flash(phone)).toHaveText(FAILURE)
  await phone.expectRoute('CardLinkSettings')
  expect(source.isDeleted).toBe(false)

  await phone.open('GoogleFit', { screen: 'GoogleFitAccountDetails' })
  await press(phone, 'Unlink Google Fit', 'Yes, Unlink Account')
  await phone.expectRoute('CardLinkSettings')
  expect(source.isDeleted).toBe(true)
  // One call for two attempts: the phone's own link is not ended when the server has refused the
  // unlink.
  expect(await phone.callsTo('GoogleFit.disconnect')).toHaveLength(1)

  // The bonus has been paid.
  await phone.open('TaskList')
  // A plain string has to match the whole text of the card, so any mention of 100 points would
  // fail here.
  await expect(card(phone, 'Health Rewards')).toHaveText('10PTSHealth Rewards10 pts/weekActivate')
})

test('the bonus for a first link is named only once the sources have been read', async ({ phone, server }) => {
  // The sources keep failing until recover() is called.
  const recover = server.always('GET /health/sources', 400)
  await phone.start({ user: 'ben', experiments })
  await expect(phone.front).toContainText("We couldn't load your health data.")
  await expect(card(phone, 'Health Rewards')).toBeHidden()
  await phone.open('AppleHealth')
  // The exact match matters: without it, the longer title that names the bonus would pass too.
  await expect(phone.front.getByText('Connect Apple Health', { exact: true })).toBeVisible()
  recover()
  // Nothing is pressed after the recovery, so the page has to read the sources again on its own.
  await expect(phone.front).toContainText('Connect Apple Health, get 100 pts')
})

test('a first link that starts before the sources have come is told of its bonus', async ({ phone, server }) => {
  // With the consent already given, 'Continue' leads straight to 'Connect', without the opt-in
  // pages.
  consentsOf(server.account('ben')).anonymous_research = true
  await phone.always('HealthKit.initHealthKit', 'granted')
  // The sources arrive between the two presses. The bonus is unknown when the flow begins, yet the
  // success page has to name it.
  const release = server.hold('GET /health/sources')
  await phone.start({ user: 'ben', experiments })
  await phone.open('AppleHealth')
  await press(phone, 'Continue')
  release()
  await press(phone, 'Connect')
  await expect(phone.front).toContainText('You got 100 pts.')
})
