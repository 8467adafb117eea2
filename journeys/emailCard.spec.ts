import { inboxesOf } from '../server/api/linking'
import { backToFeed, card, expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'

test('the card on Home promises the bonus once, and then shows the state of the inboxes', async ({ phone, server }) => {
  const emailCard = card(phone, 'Email Receipts')
  const held = inboxesOf(server.account('ann'))
  /** The inboxes are fetched again at a visit, unless the last fetch is less than three seconds old. */
  const returnUntil = (text: string) =>
    expect(async () => {
      await phone.open('Earnings')
      await phone.expectRoute('Earnings')
      await backToFeed(phone)
      await expect(emailCard).toContainText(text, { timeout: 1000 })
    }).toPass()
  await phone.start({ user: 'ann', experiments: { RECEIPT_SCAN_V3: 'combined' } })
  await expectFeed(phone)
  await expect(emailCard).toContainText('300 pts + 10 pts/week')

  held.hasDeletedLinks = true
  await returnUntil('Earn 10 pts/week')
  await emailCard.getByRole('button', { name: 'Link' }).click()
  await phone.next('Microblink.loginToEmail', 'signedIn', 'ann@gmail.example')
  await phone.front.getByRole('button', { name: 'Sign In With Gmail' }).click()
  await phone.expectRoute('EmailLinkingSuccess')
  await backToFeed(phone)
  await expect(emailCard).toContainText('Automatically synced')

  held.links[0].shouldRelink = true
  await returnUntil('Error, please fix')
  await emailCard.getByRole('button', { name: 'Fix Error' }).click()
  await phone.expectRoute('CardLinkSettings')
  expect(await phone.events('[Error flows] fix error clicked')).toMatchObject([{ source: 'email_task_item' }])
})
