import { offersOf } from '../server/api/offers'
import { openFromSidebar, openSidebar, pressInSidebar, sidebarOf } from './support/frameSteps'
import { expect, test } from './support/journey'

const experiments = { EXPERIMENTS_EDITOR: 'test', GHOST_MODE: 'test', NETWORK_INTERCEPTOR: 'test' }

test('a tester overrides an experiment, and resets it', async ({ phone }) => {
  await phone.start({ user: 'ann', experiments })
  await openFromSidebar(phone, 'Experiments')
  await phone.front.getByPlaceholder('Search').fill('progress')
  const picker = phone.front.getByRole('combobox')
  await expect(picker).toHaveAccessibleName('CASHOUT_PROGRESS_BAR')
  await picker.click()
  await phone.front.getByRole('option', { name: 'pedestal' }).click()
  await phone.front.getByRole('button', { name: 'Close' }).click()
  await expect(phone.page.getByRole('button', { name: 'Available to cash out!' })).toBeVisible()

  await openFromSidebar(phone, 'Experiments')
  await expect(phone.front.getByPlaceholder('Search')).toHaveValue('')
  await phone.front.getByRole('button', { name: 'Reset Experiments' }).click()
  await expect(phone.front.getByRole('combobox', { name: 'CASHOUT_PROGRESS_BAR' })).toContainText('control')
})

test('a tester acts as another user, then ends the session', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments })
  await openFromSidebar(phone, 'Ghost Mode')
  await phone.front.getByPlaceholder('Enter Token').fill(server.signIn('ben').jwt)
  await phone.front.getByRole('button', { name: 'Start Session' }).click()
  await phone.page.getByRole('alert').getByText('Impersonating 1002').click()
  await phone.front.getByRole('button', { name: 'Close' }).click()
  await expect(phone.page.getByRole('button', { name: '1,250 PTS', exact: true })).toBeVisible()

  await openSidebar(phone)
  await expect(sidebarOf(phone).getByText('Hi Ben 👋')).toBeVisible()
  await pressInSidebar(phone, 'Ghost Mode')
  await phone.front.getByRole('button', { name: 'Reset & Logout' }).click()
  await phone.expectRoute('Launch')
})

test('a tester looks through the network log, which shows no token', async ({ phone, server }) => {
  server.next('GET /bankFee/summary', 418)
  await phone.start({ user: 'ann', experiments })
  await openFromSidebar(phone, 'Network Interceptor')
  const rows = phone.front.getByRole('button', { name: /api\/v1/ })
  await phone.front.getByPlaceholder('Search by address').fill('bankfee')
  await phone.front.getByRole('checkbox', { name: '2xx' }).click()
  await expect(rows).toHaveCount(0)
  await phone.front.getByRole('checkbox', { name: '4xx' }).click()
  await rows.click()
  const details = phone.page.getByRole('dialog', { name: 'Request' })
  await expect(details).toContainText('418')
  await expect(details).not.toContainText(/authorization|access-\w{8}-/)
  await details.getByRole('button', { name: 'Close' }).click()

  await phone.next('ShareSheet.shareFile', 'shared')
  await phone.front.getByRole('button', { name: 'Export' }).click()
  await expect.poll(() => phone.callsTo('ShareSheet.shareFile')).toMatchObject([[{ name: 'zuvi.har' }]])

  await phone.front.getByRole('button', { name: 'Pause' }).click()
  await phone.front.getByRole('button', { name: 'Clear' }).click()
  await expect(phone.front.getByText('0 of 0 requests · paused')).toBeVisible()
})

test('a tester adds a location reward and previews an offer', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments })
  await openFromSidebar(phone, 'Rewarded Video Admin')
  await expect(phone.front.getByText('No location video rewards found')).toBeVisible()
  await phone.front.getByRole('button', { name: 'Add Location Reward' }).click()
  await phone.page.getByRole('alertdialog', { name: 'Success' }).getByRole('button', { name: 'OK' }).click()
  await expect(phone.front.getByText('⏳ Pending')).toBeVisible()
  await expect(phone.front.getByText('Current Location Video Rewards (1)')).toBeVisible()
  await phone.front.getByRole('button', { name: 'Close' }).click()

  const { id } = offersOf(server.account('ann')).offers.find(({ type }) => type === 'action')!
  await openFromSidebar(phone, 'Native Offer Demo')
  await phone.front.getByPlaceholder('Enter a number').fill(`${id}abc`)
  await phone.front.getByRole('combobox', { name: 'Platform' }).click()
  await phone.front.getByRole('option', { name: 'Android' }).click()
  await phone.front.getByRole('button', { name: 'Preview' }).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect(server.calls(`GET /offers/${id}`)).toMatchObject([{ query: { platform: 'Android' } }])
  const params = await phone.page.evaluate(() => window.app.nav.getCurrentRoute()?.params)
  expect(params).toEqual({ offerId: id, type: 'actions', source: 'demo' })
})
