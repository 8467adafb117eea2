import { errorDialog, stopClock } from './accountSteps'
import { expect, test } from './journey'

test('a progress dialog runs its course, and its timer spares an error that takes its place', async ({ phone }) => {
  const { page } = phone
  const dispatch = (type: string, payload?: unknown) =>
    page.evaluate((action) => window.app.store.dispatch(action), { type: `modal/${type}`, payload })
  const progress = page.getByRole('alertdialog', { name: 'Receipts' })
  await page.clock.install()
  await phone.start()
  // Any other store action would close a progress dialog, so the start's own requests must be over.
  await page.waitForFunction(() =>
    window.app.store.getState().pendingRequests.pendingRequests.every(({ isPending }) => !isPending),
  )
  await stopClock(phone)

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

  // One that opens while the last fades out is not taken along.
  await errorDialog(phone).getByRole('button', { name: 'Close' }).dispatchEvent('click')
  await page.clock.runFor(100)
  await dispatch('generalError')
  await expect(errorDialog(phone)).toContainText('Something went wrong.')
  await page.clock.runFor(1000)
  await expect(errorDialog(phone).locator('..')).toHaveCSS('opacity', '1')
})
