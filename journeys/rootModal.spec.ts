import { addTask } from '../server/api/tasks'
import { errorDialog, stopClock } from './support/accountSteps'
import { expect, test, type PhoneDriver } from './support/journey'

const progressDialog = (phone: PhoneDriver) => phone.page.getByRole('alertdialog', { name: 'Receipts' })

const dispatcher =
  ({ page }: PhoneDriver) =>
  (type: string, payload?: unknown) =>
    page.evaluate((action) => window.app.store.dispatch(action), { type: `modal/${type}`, payload })

/** Any other store action would close a progress dialog, so the start's own requests must be over. */
async function waitForIdle(phone: PhoneDriver) {
  await phone.page.waitForFunction(() =>
    window.app.store.getState().pendingRequests.pendingRequests.every(({ isPending }) => !isPending),
  )
  await stopClock(phone)
}

test('a progress dialog runs its course, and its timer spares an error that takes its place', async ({ phone }) => {
  const { page } = phone
  const dispatch = dispatcher(phone)
  const progress = progressDialog(phone)
  await page.clock.install()
  await phone.start()
  await waitForIdle(phone)

  await dispatch('unlinkReceipt', 'Amazon')
  await expect(progress).toContainText('Unlinking receipts from your Amazon account...')
  await expect(progress.getByRole('button')).toHaveCount(0)
  await page.clock.runFor(1500)
  await expect(progress).toContainText('Unlinked!')
  await page.clock.runFor(1500)
  await expect(progress).toBeHidden()

  await dispatch('syncingReceipt', { retailerName: 'Amazon' })
  await expect(progress).toContainText('Loading receipts from your Amazon purchases...')
  await page.clock.runFor(1500)
  await expect(progress).toContainText('Synced!')
  await dispatch('showError', '')
  await page.clock.runFor(5000)
  await expect(errorDialog(phone)).toContainText('There has been an error. Please try again')

  // A dialog that opens while the previous one fades out must stay open.
  await errorDialog(phone).getByRole('button', { name: 'Close' }).dispatchEvent('click')
  await page.clock.runFor(100)
  await dispatch('generalError')
  await expect(errorDialog(phone)).toContainText('Something went wrong.')
  await page.clock.runFor(1000)
  await expect(errorDialog(phone).locator('..')).toHaveCSS('opacity', '1')
})

test('the claim of a sync follows "Synced!", and only that', async ({ phone, server }) => {
  const { clock } = phone.page
  const dispatch = dispatcher(phone)
  const sync = (amount: number) => ({
    retailerName: 'Amazon',
    task: addTask(server.account('cleo'), { type: 'link_retailer_account', description: 'Amazon', amount }),
  })
  await clock.install()
  await phone.start({ user: 'cleo' })
  await expect(phone.front.getByRole('heading')).toHaveText('Complete your profile')
  await waitForIdle(phone)

  await dispatch('syncingReceipt', sync(10))
  await expect(progressDialog(phone)).toBeVisible()
  await dispatch('somethingElse')
  await expect(progressDialog(phone)).toBeHidden()

  await dispatch('syncingReceipt', sync(25))
  await expect(progressDialog(phone)).toBeVisible()
  await clock.runFor(1500)
  await expect(progressDialog(phone)).toContainText('Synced!')
  await dispatch('somethingElse')
  await clock.runFor(1500)
  await expect.poll(() => server.account('cleo').user.points).toBe(25)
  expect(server.calls('PUT /tasks/:id')).toHaveLength(1)
})

test('a sync that fails says so for three seconds', async ({ phone }) => {
  const { page } = phone
  await page.clock.install()
  await phone.start()
  await waitForIdle(phone)

  await page.evaluate(() =>
    window.app.store.dispatch({ type: 'syncReceipts/rejected', meta: { arg: { retailer: 'amazon' } } }),
  )
  await expect(progressDialog(phone)).toContainText('Something went wrong connecting your Amazon account')
  await page.clock.runFor(2900)
  await expect(progressDialog(phone)).toBeVisible()
  await page.clock.runFor(100)
  await expect(progressDialog(phone)).toBeHidden()
})
