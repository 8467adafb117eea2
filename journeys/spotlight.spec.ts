import { controlsOf } from '../server/api/app'
import { spotlightOf } from '../server/api/tasks'
import type { SpotlightFeature } from '../src/api/records/spotlight'
import { aMinuteLater, backToFeed, bareHeadings, card, expectFeed, routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver, WITH_MOTION } from './support/journey'

const promotion = (phone: PhoneDriver, campaign: string) =>
  phone.front.getByRole('button', { name: `Promotion: ${campaign}` })

const placeOf = async (phone: PhoneDriver, campaign: string) =>
  Math.round((await promotion(phone, campaign).boundingBox())!.x)

test.describe('with motion', () => {
  test.use(WITH_MOTION)

  test('the cards move on by themselves, and one that looks in from the side opens its own page', async ({ phone }) => {
    await phone.start({ user: 'ann' })
    await expectFeed(phone)
    expect(await phone.events('[SpotlightFeature] Feature Loaded')).toMatchObject([
      { order: 1, cardCount: 3, campaign: 'invite' },
      { order: 2, campaign: 'games' },
      { order: 3, campaign: 'savings', feature: { browserType: 'webview' } },
    ])

    await expect.poll(() => placeOf(phone, 'games'), { intervals: [100] }).toBe(30)
    await phone.page.evaluate(() => window.phone.setAppState('inactive')) // which keeps them where they are
    const { y } = (await promotion(phone, 'games').boundingBox())!
    // Taps register only after the cards have stopped moving.
    await expect(async () => {
      await phone.page.mouse.click(380, y + 70)
      expect(await routeInFront(phone)).toMatchObject({ name: 'SpotlightBrowserView' })
    }).toPass()
    expect(await phone.events('[SpotlightFeature] Feature Clicked')).toMatchObject([{ order: 2, campaign: 'savings' }])

    const page = phone.front.getByTitle('Promotion').contentFrame()
    await page.getByText('/site/savings').evaluate(() => location.assign('/site/help?topic=7&token=abc'))
    await expect
      .poll(() => phone.events('SpotlightFeature Webview URL Change'))
      .toMatchObject([
        {
          launchURL: expect.stringMatching(/savings$/),
          currentURL: expect.stringMatching(/help\?topic=7&token=\(secret\)$/),
        },
      ])
    await phone.front.getByRole('button', { name: 'Close' }).click()
    await phone.expectRoute('TaskList')
    expect(await phone.events('SpotlightFeature Webview Closed')).toHaveLength(1)

    // The same cards, fetched again, are reported again.
    const reports = async () => (await phone.events('[SpotlightFeature] Feature Loaded')).length
    const before = await reports()
    await aMinuteLater(phone)
    await phone.toBackground()
    await phone.toForeground()
    await expect.poll(reports).toBeGreaterThan(before)
  })
})

test('a card opens a known page or a web page, and nothing else', async ({ phone, server }) => {
  const cards = spotlightOf(server.account('ann'))
  const [{ image, image_2x, image_3x }] = cards.splice(0)
  phone.always('AddressOpener.open', 'opened')
  phone.always('InAppBrowser.open', 'closed')
  controlsOf(server.accounts).phoneUpdateEnabled = false
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await expect(phone.front.getByText('Your Daily Savings')).toBeHidden()

  async function tap(destination: Partial<SpotlightFeature>) {
    const campaign = JSON.stringify(destination)
    const last = async (what: string) => (await phone.events(`[SpotlightFeature] Feature ${what}`)).at(-1)?.campaign
    cards[0] = { image, image_2x, image_3x, campaign, ...destination }
    await aMinuteLater(phone)
    await phone.toBackground()
    await phone.toForeground()
    await expect.poll(() => last('Loaded')).toBe(campaign)
    await promotion(phone, campaign).click()
    await expect.poll(() => last('Clicked')).toBe(campaign)
  }

  const address = `${server.url}/site/savings`
  for (const harmful of [
    { destinationScreen: 'Nowhere' },
    { destinationScreen: 'Survey' },
    { destinationScreen: 'PhoneUpdate' },
    { navigatorName: 'EditProfile', destinationScreen: 'PhoneUpdateVerify' },
    { navigatorName: 'NewLinkedMerchantAccount' },
    { navigatorName: 'NewLinkedMerchantAccount', destinationScreen: 'RetailerSyncLoading', destinationURL: address },
    { destinationURL: 'javascript:alert(1)', browserType: 'webview' },
    { destinationURL: 'tel:+19005550100', browserType: 'native' },
    { destinationURL: 'zuvi://open?screen=earnings' },
  ]) {
    await tap(harmful)
    await phone.expectRoute('TaskList')
  }

  await tap({ destinationURL: address, browserType: 'native' })
  await tap({ destinationURL: address })
  await expect.poll(() => phone.callsTo('InAppBrowser.open')).toMatchObject([[address, { animated: false }]])
  expect(await phone.callsTo('AddressOpener.open')).toEqual([[address]])

  await tap({ navigatorName: 'BrowserExtension', destinationScreen: 'BrowserExtensionSimpleStep2' })
  await phone.expectRoute('BrowserExtensionSimpleStep2')
  await backToFeed(phone)
  await tap({ destinationScreen: 'MoreEarnings' })
  await phone.expectRoute('MoreEarnings')
  await expect(card(phone, 'Side Hustles')).toBeVisible()
  await expect.poll(() => bareHeadings(phone)).toEqual([])
})
