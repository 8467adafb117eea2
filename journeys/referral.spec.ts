import { referralOf } from '../server/api/referral'
import { expect, test } from './support/journey'
import { buttonWith, heading } from './support/pageSteps'

test('the same invitation is copied, texted and shared, and only what happened is said', async ({ phone, server }) => {
  referralOf(server.account('ann')).bonus.giveReferralBonus = 1000
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('Referrals')
  await expect(phone.front.getByText('Give 1000 pts. Get 250 pts.')).toBeVisible()
  await expect(phone.front.getByText('ANN1001')).toBeVisible()

  await phone.next('Clipboard.setText', 'failure')
  await buttonWith(phone, 'Copy My Link').click()
  await expect(phone.page.getByRole('alert')).toContainText("couldn't be copied")
  await buttonWith(phone, 'Copy My Link').click()
  await expect(buttonWith(phone, 'Link Copied To Clipboard!')).toBeVisible()
  expect(await phone.events('Copy Link')).toHaveLength(1)
  const message = String((await phone.callsTo('Clipboard.setText'))[1][0])
  expect(message).toMatch(/my code: ANN1001\. You'll get 1000 bonus pts.*\nhttps:.*\/ANN1001$/)

  for (const [outcome, app, event] of [
    ['closed', '', 'Referral User Did Not Share'],
    ['shared', 'Mail', 'Referral Shared via Mail'],
    ['shared', '', 'Referral Shared via unknown'],
  ]) {
    await phone.next('ShareSheet.share', outcome, app)
    await buttonWith(phone, 'Share').click()
    await expect.poll(() => phone.events(event)).toHaveLength(1)
  }
  expect(await phone.callsTo('ShareSheet.share')).toContainEqual([{ message }])

  await buttonWith(phone, 'Text').click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[`sms:?body=${encodeURIComponent(message)}`]])
})

test('the buttons still work after a share that an iPhone never answered', async ({ phone }) => {
  await phone.start({ user: 'ann', os: 'ios' })
  await phone.open('Referrals')
  await phone.next('ShareSheet.share', 'silence')
  await buttonWith(phone, 'Share').click()
  await expect.poll(() => phone.callsTo('ShareSheet.share')).toHaveLength(1)
  await expect(async () => {
    await buttonWith(phone, 'Copy My Link').click()
    await expect(buttonWith(phone, 'Link Copied To Clipboard!')).toBeVisible({ timeout: 500 })
  }).toPass()
})

test('pending referrals are fetched at each visit, and say who must earn', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await phone.open('Referrals')
  const explanation = phone.page.getByRole('dialog', { name: 'Pending Referrals' })
  await buttonWith(phone, 'Maya Chen').click()
  await expect(explanation).toContainText('after your friend earns at least 1,000 points through the app.')
  await explanation.getByRole('button', { name: 'Got it' }).click()
  await expect(explanation).toBeHidden()

  const invitedBy = { id: 2, referralName: 'Tom Reed', date: 'May 4', amount: 250, targetIsCurrentUser: true }
  referralOf(server.account('ann')).pending.push(invitedBy)
  await phone.open('TaskList')
  await phone.expectRoute('TaskList')
  await phone.open('Referrals')
  await buttonWith(phone, 'Tom Reed').click()
  await expect(explanation).toContainText('after you earn at least 1,000 points')
})

test('"How It Works" comes with the pending referrals, so that they never push it down', async ({ phone, server }) => {
  const release = server.hold('GET /referral/pending')
  await phone.start({ user: 'ann' })
  await phone.open('Referrals')
  await expect(phone.front.getByText('ANN1001')).toBeVisible()
  await expect.poll(() => server.calls('GET /referral/pending')).toHaveLength(1)
  await expect(heading(phone, 'How It Works')).toBeHidden()

  release()
  await expect(heading(phone, 'How It Works')).toBeVisible()
  await expect(buttonWith(phone, 'Maya Chen')).toBeVisible()
})
