import { expectFeed } from './support/feedSteps'
import { openFromSidebar, openSidebar, pressInSidebar, sidebarOf } from './support/frameSteps'
import { expect, test } from './support/journey'
import { openLink } from './support/pageSteps'

test('the sidebar reaches every place that it names', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await openSidebar(phone)
  await expect(sidebarOf(phone).getByText('Hi Ann 👋')).toBeVisible()
  await expect(sidebarOf(phone).getByRole('button', { name: 'Experiments' })).toBeHidden()

  await pressInSidebar(phone, 'Licenses')
  const licenses = phone.page.getByRole('dialog', { name: 'Licenses' })
  await expect(licenses).toContainText('Permission is hereby granted')
  await expect(licenses).toContainText('@reduxjs/toolkit')
  await licenses.getByRole('button', { name: 'Close' }).click()
  await pressInSidebar(phone, 'Close')
  await expect(sidebarOf(phone)).toBeHidden()

  for (const [row, route] of [
    ['Linked Accounts', 'CardLinkSettings'],
    ['Refer a Friend', 'Referrals'],
    ['Linked Accounts', 'CardLinkSettings'],
    ['Home', 'TaskList'],
  ]) {
    await openFromSidebar(phone, row)
    await phone.expectRoute(route)
    await expect(sidebarOf(phone)).toBeHidden()
  }
  expect(await phone.events('Open Refer a Friend from Sidebar')).toHaveLength(1)

  for (const [row, route] of [
    ['Profile & My Information', 'EditProfile'],
    ['Data Dividends & Controls', 'DataControlCenter'],
    ['Location Rewards', 'LocationRewardsStart'],
  ]) {
    await phone.expectRoute('TaskList')
    await openFromSidebar(phone, row)
    await phone.expectRoute(route)
    if (route === 'LocationRewardsStart') {
      await phone.page.evaluate(() => localStorage.setItem('hasActivatedLocationRewards', 'true'))
    }
    await phone.back()
  }
  await pressInSidebar(phone, 'Location Rewards')
  await phone.expectRoute('LocationRewardsStatus')
})

for (const [cohort, address] of [
  ['control', /\/site\/help$/],
  ['v1', /topic=all&user=1001$/],
  ['v2', undefined],
] as const) {
  test(`support in the cohort "${cohort}"`, async ({ phone }) => {
    await phone.start({ user: 'ann', experiments: { SUPPORT_REDIRECT_V2_01: cohort } })
    await openFromSidebar(phone, 'Support & Help')
    if (!address) return phone.expectRoute('SupportOptions')
    await expect.poll(async () => (await phone.callsTo('InAppBrowser.open'))[0]?.[0]).toMatch(address)
    expect(await phone.events('Open Support')).toHaveLength(1)
  })
}

test('a link to a tab closes the licenses with the sidebar', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await openFromSidebar(phone, 'Licenses')
  const licenses = phone.page.getByRole('dialog', { name: 'Licenses' })
  await expect(licenses).toBeVisible()
  await openLink(phone, 'referrals')
  await phone.expectRoute('Referrals')
  await expect(licenses).toBeHidden()
})

test('a support page that does not open says so, and a silent browser leaves the sidebar working', async ({
  phone,
}) => {
  await phone.start({ user: 'ann' })
  await phone.next('InAppBrowser.open', 'failure')
  await phone.next('AddressOpener.open', 'cannotOpen')
  await openFromSidebar(phone, 'Support & Help')
  await expect(phone.page.getByRole('alert')).toHaveText("The support page couldn't be opened.")

  await phone.next('InAppBrowser.open', 'silence')
  await pressInSidebar(phone, 'Support & Help')
  await expect(async () => {
    await pressInSidebar(phone, 'Profile & My Information')
    expect(await phone.page.evaluate(() => window.app.route())).toBe('EditProfile')
  }).toPass()
})

test('"Log Out" stays in sight below the longest list on a small phone', async ({ phone }) => {
  await phone.page.setViewportSize({ width: 360, height: 640 })
  await phone.start({ user: 'ann', experiments: { EXPERIMENTS_EDITOR: 'test' } })
  await openSidebar(phone)
  await expect(sidebarOf(phone).getByRole('button', { name: 'Native Offer Demo' })).toBeVisible()
  await expect(sidebarOf(phone).getByRole('button', { name: 'Log Out' })).toBeInViewport({ ratio: 1 })
})

test('a log-out leaves nothing of the user on the phone', async ({ phone }) => {
  const stored = () => phone.page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]))
  await phone.start({ user: 'ann' })
  await phone.page.evaluate(() => {
    window.phone.memory<string[]>('Microblink.retailers', []).set(['walmart'])
    window.phone.memory<object[]>('Rover.connections', []).set([{ merchantId: 105, account: 'ann@example.com' }])
  })
  await expect.poll(stored).toContain('personalized_ads')

  await openFromSidebar(phone, 'Log Out')
  await phone.expectRoute('Launch')
  await expect.poll(stored).not.toMatch(/Ann|Lee|ann@|2133734253|4200|access-|refresh-|personalized_ads|\[\\"walmart/)
  expect(await phone.events('Logout')).toHaveLength(1)

  await phone.restart()
  await phone.expectRoute('Launch')
})

test('the Tab key skips the closed sidebar, and Escape closes a sheet', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.page.keyboard.press('Tab')
  await expect(phone.page.getByRole('button', { name: 'Menu' })).toBeFocused()

  const question = phone.front.getByRole('button', { name: 'How PTS work' })
  await question.press('Enter')
  const sheet = phone.page.getByRole('dialog', { name: 'How PTS work' })
  await expect(sheet).toBeFocused()
  await phone.page.keyboard.press('Escape')
  await expect(sheet).toBeHidden()
  await expect(question).toBeFocused()
})
