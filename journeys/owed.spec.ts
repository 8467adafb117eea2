import { consentsOf } from '../server/api/consents'
import { cardsOf, inboxesOf } from '../server/api/linking'
import { referralOf } from '../server/api/referral'
import { card, expectBalance, expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'
import { acceptAndContinue, answerSignIn, linkShop, WITH_ROVER } from './support/shopSteps'

const REPAIR = 'POST /retailer-error-earnings/:retailer/weekly'

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a shop linked through Rover pays what its page said, although the server was away`, async ({
    phone,
    server,
  }) => {
    const { user } = server.account('ben')
    const before = user.points
    await phone.start({ user: 'ben', os, experiments: WITH_ROVER })
    await expectFeed(phone)
    const recover = server.always('POST /receipts/accountLink', 500)
    await phone.open('LinkAccountStartNew', { retailerId: 'amazon' })
    await acceptAndContinue(phone)
    await expect(phone.front).toContainText('100 pts')
    await answerSignIn(phone, 'Amazon')
    await expect(phone.front).toContainText('Your Amazon account is now linked!')
    await expect.poll(() => server.calls('POST /receipts/accountLink')).not.toEqual([])

    await phone.restart()
    recover()
    await expectBalance(phone, before + 100)
    expect(user.points).toBe(before + 100)
  })

  test(`on ${os} an invitation counts, although the app was closed while it was being reported`, async ({
    phone,
    server,
  }) => {
    const { jumpTo, button } = onboardingDriver(phone)
    await phone.start({ user: 'cleo', os })
    const { id, referralURL } = server.account('ben').user
    await phone.emit('Branch.link', {
      params: { referringUserId: id, referringUserName: 'Ben', '~referring_link': referralURL },
    })
    await jumpTo('DataOptInFinish')
    server.next('POST /referral/add', 'silent')
    await button('Finish').click()
    await phone.expectRoute('TaskList')

    await phone.restart()
    await expect.poll(() => referralOf(server.account('cleo')).referredBy).toBe(id)
  })

  test(`on ${os} an invitation code that was typed on a bad line counts, although the app was closed`, async ({
    phone,
    server,
  }) => {
    const { jumpTo, button, field } = onboardingDriver(phone)
    const endOutage = server.always('GET /referral/info', 'offline')
    await phone.start({ user: 'cleo', os })
    await field('Referral Code').fill(' BEN1002 ')
    await expect(field('Referral Code')).toHaveValue('BEN1002')
    await phone.restart()
    await expect(field('Referral Code')).toHaveValue('BEN1002')
    await jumpTo('DataOptInFinish')
    await button('Finish').click()
    await phone.expectRoute('TaskList')

    await phone.restart()
    endOutage()
    const { id } = server.account('ben').user
    await expect.poll(() => referralOf(server.account('cleo')).referredBy).toBe(id)
  })

  test(`on ${os} the reward for data preferences is paid once it was promised, and promised once`, async ({
    phone,
    server,
  }) => {
    const { button, press } = onboardingDriver(phone)
    const { user } = server.account('ben')
    const before = user.points
    await phone.start({ user: 'ben', os })
    await expectFeed(phone)
    await phone.open('DataDividends')
    await press('Get paid for your data', 'Get Data Dividends')
    await expect(phone.front).toContainText('You just earned 10 points')
    await phone.restart()
    await expectBalance(phone, before + 10)

    await phone.open('DataDividends')
    await press('Get paid for your data', 'Get Data Dividends')
    await expect(phone.front).toContainText('Thanks for setting your data preferences.')
    await button('Finish').click()
    await phone.expectRoute('TaskList')
    await expect(phone.page.getByRole('alert')).toBeHidden()
    expect(user.points).toBe(before + 10)
  })

  test(`on ${os} the repair that a claim card pays for is paid after an outage`, async ({ phone, server }) => {
    const eve = server.account('eve')
    Object.assign(consentsOf(eve), { personalized_ads: true, anonymous_research: true })
    cardsOf(eve).cards = []
    inboxesOf(eve).links = []
    const before = eve.user.points
    await phone.start({ user: 'eve', os, experiments: { NEW_CLAIM_ERROR_FLOWS: 'CLAIMS_NOT_ERRORS' } })
    await expectFeed(phone)
    await phone.page.evaluate(() => {
      const { dispatch } = window.app.store
      dispatch({ type: 'linkAccount/fulfilled', payload: { retailer: 'target' }, meta: {} })
      dispatch({ type: 'linkedAccount/forceMicroblinkError', payload: { retailer: 'target' } })
    })
    const recover = server.always(REPAIR, 'offline')
    const deck = phone.front.getByRole('region', { name: 'Claims' })
    await expect(deck).toContainText('Target')
    await deck.getByRole('button', { name: 'Claim', exact: true }).click()
    await answerSignIn(phone, 'Target')
    await expect.poll(() => server.calls(REPAIR)).not.toEqual([])
    const shopBonus = eve.user.points - before

    recover()
    await phone.open('TaskList')
    await expectBalance(phone, before + shopBonus + 5)
  })

  test(`on ${os} a challenge shows an Amazon account that was linked during an outage`, async ({ phone, server }) => {
    await phone.start({ user: 'ann', os, experiments: WITH_ROVER })
    await expectFeed(phone)
    const recover = server.always('POST /datalink/markAmazonLinkAsComplete', 'offline')
    await linkShop(phone, 'amazon', 'Amazon')
    await expect.poll(() => server.calls('POST /datalink/markAmazonLinkAsComplete')).toHaveLength(4)
    await expect(card(phone, 'Link Amazon Receipts').getByRole('button', { name: 'Start' })).toBeVisible()
    recover()
    await expect(card(phone, 'Link Amazon Receipts').getByRole('img', { name: 'Done' })).toBeVisible()
  })
}
