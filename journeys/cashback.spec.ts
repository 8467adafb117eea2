import { doubleTap } from './support/doubleTap'
import { aMinuteLater, card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'

const OFFERS = 'GET /cashback/offers'
const LOADED = '[Cashback] Offers Loaded in All Offers List Page'
const experiments = { BUTTON_LINKS_EXPERIMENT: 'test', BUTTON_PROMOTED_LINKS_EXPERIMENT: 'test' }

const sheet = (phone: PhoneDriver) => phone.page.getByRole('dialog', { name: 'Boost' })
const inSheet = (phone: PhoneDriver, name: string) => sheet(phone).getByRole('button', { name, exact: true })
const boost = (phone: PhoneDriver, shop: string) => card(phone, shop).getByRole('button', { name: 'Boost' }).click()

async function closeList(phone: PhoneDriver) {
  await phone.front.getByRole('button', { name: 'Close' }).click()
  await expectFeed(phone)
}

test('a boost leads from Home to the shop and back', async ({ phone, server }) => {
  await phone.page.clock.install()
  await phone.start({ user: 'ben', experiments })
  await expectFeed(phone)
  await phone.front.getByRole('button', { name: 'Promotion: boosts' }).click()
  await expect(card(phone, 'Brightside Audio')).toContainText('5% back')
  await boost(phone, 'Brightside Audio')
  await expect(sheet(phone).getByRole('heading').first()).toHaveText('Brightside Audio and Video')
  await sheet(phone).getByRole('button', { name: 'Close' }).click()
  await expect(sheet(phone)).toBeHidden()
  await closeList(phone)
  await expect(phone.front.getByText('Your Daily Savings')).toBeInViewport()
  await expect(card(phone, 'Reading Week')).toContainText('2,000 pts per order')
  await expect(card(phone, 'Stride Shoes')).toBeHidden()

  await boost(phone, 'Trail Supply')
  await expect(sheet(phone).getByRole('heading')).toHaveText([
    'Trail Supply',
    'How to Earn Boosts',
    'Rates',
    'Exclusions',
    'Terms',
  ])
  await expect(sheet(phone)).toContainText('Wait up to 90 days to finalize points')
  await doubleTap(inSheet(phone, 'Boost using this link'), () => expect(sheet(phone)).toContainText('Website only'))
  expect(await phone.callsTo('AddressOpener.open')).toEqual([])

  await phone.next('AddressOpener.open', 'failure')
  await inSheet(phone, 'Continue to Trail Supply').click()
  await inSheet(phone, 'Got it').click()
  await expect(sheet(phone)).toBeHidden()
  const shop = 'https%3A%2F%2Ftrail-supply.example%2F%3Ffrom%3Dzuvi%26page%3Dhome'
  const query = `btn_ref=zuvi&btn_pub_ref=daily-boost&btn_fallback_exp=web&btn_url=${shop}`
  const link = `${server.url}/site/cashback?${query}&btn_pub_user=${server.account('ben').user.id}`
  expect(await phone.callsTo('AddressOpener.open')).toEqual([[link]])
  expect(await phone.events('[Cashback] Welcome back CTA CTA clicked')).toMatchObject([
    { merchantId: 'trail-supply', merchantName: 'Trail Supply', offerRate: 'Up to 8% back', promoted: true },
  ])

  await boost(phone, 'Trail Supply')
  await expect(inSheet(phone, 'Boost using this link')).toBeVisible()
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a pull brings the boosts at once`, async ({ phone, server }) => {
    await phone.start({ user: 'ann', os, experiments })
    await expectFeed(phone)
    expect(server.calls(OFFERS)).toEqual([])
    await phone.front.getByText('Your Daily Savings').hover()
    await phone.page.mouse.wheel(0, -400)
    await expect(phone.front.getByText('Daily Boost')).toBeVisible()
  })
}

test('the shops load after an outage, and stay through the next one', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { BUTTON_LINKS_EXPERIMENT: 'test' } })
  await expectFeed(phone)
  const goOffline = () => phone.page.route('**/cashback/offers', (request) => request.abort())
  const failure = phone.front.getByText("We couldn't load the shops.")
  await goOffline()
  await phone.open('CashbackListPage')
  await expect(failure).toBeVisible()
  expect(await phone.events(LOADED)).toEqual([])

  await phone.page.unrouteAll()
  await expect(card(phone, 'Lantern Books')).toContainText('2,000 pts')
  expect(server.calls(OFFERS)).toHaveLength(1)

  await goOffline()
  await aMinuteLater(phone)
  await phone.toBackground()
  await phone.toForeground()
  await expect(failure).toBeVisible()
  await boost(phone, 'Stride Shoes')
  await inSheet(phone, 'Boost using this link').click()
  await expect(sheet(phone)).toContainText('Make a qualifying purchase')
  await expect(sheet(phone)).not.toContainText('Website only')
  await inSheet(phone, 'Close').click()
  expect(await phone.events(LOADED)).toHaveLength(1)

  // The card on Home needs both experiments.
  await closeList(phone)
  await expect(phone.front.getByText('Daily Boost')).toBeHidden()
})
