import { expectFeed } from './support/feedSteps'
import { openFromSidebar } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { openedLinks, openGame } from './support/offerSteps'
import { buttonWith, heading } from './support/pageSteps'

const experiments = { NATIVE_OFFERS: 'test', SUPPORT_REDIRECT_V2_01: 'v2' }

async function choose(phone: PhoneDriver, ...names: string[]) {
  for (const name of names) {
    await phone.front.getByRole('radio', { name }).click()
    await buttonWith(phone, 'Next').click()
  }
}

const expectTicket = (phone: PhoneDriver, fields: Record<string, string>) =>
  expect
    .poll(async () => Object.fromEntries(new URL(String((await openedLinks(phone)).at(-1) ?? 'none:')).searchParams))
    .toMatchObject({ user: '1001', ...fields })

/** From the notes to the help desk. */
async function reportGoals(phone: PhoneDriver, goals: string[], requirement: RegExp) {
  const agree = buttonWith(phone, 'Agree & Continue')
  for (let note = 0; note < 3; note++) {
    await expect(agree).toBeDisabled()
    await phone.front
      .getByRole('checkbox', { name: /^Unchecked checkbox: / })
      .first()
      .click()
  }
  await agree.click()
  await expect(phone.front).toContainText(requirement)
  await agree.click()
  await expect(buttonWith(phone, 'Next')).toBeDisabled()
  for (const name of goals) await phone.front.getByRole('checkbox', { name }).click()
  await buttonWith(phone, 'Next').click()
  await expect(heading(phone, 'Reminder')).toBeVisible()
  await buttonWith(phone, 'Back').click()
  await expect(phone.front.getByRole('checkbox', { checked: true })).toHaveCount(goals.length)
  await buttonWith(phone, 'Next').click()
  await agree.click()
  await phone.expectRoute('TaskList')
}

test('from the sidebar, a topic, a wall, one goal and several goals each reach the help desk', async ({ phone }) => {
  await phone.always('AddressOpener.open', 'opened')
  await phone.always('InAppBrowser.open', 'failure')
  await phone.start({ user: 'ann', experiments })
  await expectFeed(phone)

  await openFromSidebar(phone, 'Support & Help')
  await expect(buttonWith(phone, 'Next')).toBeDisabled()
  await choose(phone, "I can't cash out")
  await expectTicket(phone, { topic: 'cashout' })
  expect(await phone.callsTo('InAppBrowser.open')).toHaveLength(1)
  await choose(phone, "I'm missing points for an offer", 'AdGem')
  await expectTicket(phone, { topic: 'adgem', system: 'ios' })
  await choose(phone, 'Zuvi offers')
  await expect(phone.front.getByRole('radio')).toHaveText(['Fresh Crate', 'Pocket Budget'])
  await choose(phone, 'Fresh Crate')
  await expectTicket(phone, { topic: 'native_offer_support_flow', offer: 'Fresh Crate(202)', goals: '', last: '' })
  await phone.expectRoute('TaskList')

  await openFromSidebar(phone, 'Support & Help')
  await choose(phone, "I'm missing points for a game", 'Zuvi games', 'Gem Lagoon')
  await reportGoals(phone, ['Reach level 120 - 5,500 pts', 'Reach level 25'], /For Games:•Screentime/)
  await expectTicket(phone, {
    topic: 'native_game_support_flow',
    offer: 'Gem Lagoon(101)',
    goals: 'Reach level 120(10104),Reach level 25(10102)',
    last: 'Reach level 120',
  })
  expect(await phone.events('[SupportGamesOffersGoals] - Goals Selected')).toMatchObject(
    Array(2).fill({ offer: { id: 101 }, option: ['Reach level 120', 'Reach level 25'], goalCount: 2 }),
  )
  expect(await phone.events('[SupportReviewGoalsReminder] - Back Clicked')).toHaveLength(1)
})

test("from an offer's page, one goal opens the ticket at once and several ask first", async ({ phone }) => {
  await phone.always('AddressOpener.open', 'opened')
  await phone.start({ user: 'ann', os: 'android', experiments })
  await expectFeed(phone)

  await openGame(phone, 'Balloon Drift')
  await phone.front.getByRole('link', { name: 'here' }).click()
  await expectTicket(phone, { topic: 'native_game', system: 'android', offer: 'Balloon Drift(109)', last: '' })
  await buttonWith(phone, 'Close').click()

  await openGame(phone, 'Gem Lagoon')
  await phone.front.getByRole('link', { name: 'here' }).click()
  await reportGoals(phone, ['Buy the Starter Chest'], /For Games:•Proof/)
  await expectTicket(phone, { topic: 'native_game', goals: 'Buy the Starter Chest(10106)' })
})
