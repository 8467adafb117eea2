import { expect, test } from 'vitest'
import { REDACTED } from '../../utils/redactSecrets'
import { routeDeepLink } from './deepLinkRouter'

const entered = (screen: string) => ['Enter via Deeplink', { screen }]

test.each([
  ['referrals', ['Referrals']],
  ['linkedAccounts', ['Accounts']],
  ['billNegotiation', ['BillNegotiation']],
  ['LocationRewards', ['LocationRewards']],
  ['gaming', ['Gaming', { type: 'games', source: 'deeplink' }]],
  ['dataControl', ['DataControl']],
  ['cashbackOffers', ['CashbackListPage']],
  ['earnings', ['Earnings']],
  ['challenges', ['ChallengesHome']],
  ['surveyHome', ['SurveyHome']],
  ['magicReceipts', ['MagicReceiptsStart']],
  ['rewardedVideo', ['RewardedVideoFullScreen']],
  ['dailyAdStreak', ['RewardedVideoStreakFullScreen']],
  ['offerWallHome', ['OfferWallHome']],
  ['nativeOffersGames', ['NativeOffersGamesListPageDirect']],
  ['nativeOffersActions', ['NativeOffersActionsListPageDirect']],
  ['retailerLink', ['NewLinkedMerchantAccount', { screen: 'RetailerSectionFullPage' }]],
  ['chatGPT', ['ChatGPT', { screen: 'ChatGPTLinkHowItWorks' }]],
  ['Referrals', undefined],
  ['Cashout', undefined],
  ['constructor', undefined],
  ['RetailerLink', undefined],
  ['RetailerLink-nowhere', undefined],
  ['RetailerSyncAutoStart-amazon-2', undefined],
])('the screen "%s" leads to %j', (screen, destination) => {
  expect(routeDeepLink({ screen })).toEqual({ events: [entered(screen)], destination })
})

test.each([
  [
    'RetailerSyncAutoStart-door_dash',
    'Retailer Sync Auto Start Deeplink',
    { screen: 'RetailerSyncAutoStart-door_dash' },
  ],
  [
    'RetailerLink-door_dash',
    'Retailer Link Deeplink',
    { screen: 'LinkAccountStartNew', params: { retailerId: 'door_dash' } },
  ],
])('the screen "%s" names its retailer', (screen, event, page) => {
  expect(routeDeepLink({ screen })).toEqual({
    events: [entered(screen), [event, { retailer: 'door_dash' }]],
    destination: ['NewLinkedMerchantAccount', page],
  })
})

test.each([
  ['zuvi://open?savings=BankFee', 'BankFee'],
  ['zuvi://open?savings=Bank%20Fee&from=mail', 'Bank%20Fee&from=mail'],
  ['zuvi://open?savings=Loans&savings=BankFee', 'Loans&'],
  ['zuvi://open?savings=Loans&code=hush', `Loans&code=${REDACTED}`],
])('%s opens the feedback survey, whatever screen it names', (address, featureName) => {
  expect(routeDeepLink({ screen: 'earnings', '+non_branch_link': address })).toEqual({
    events: [
      entered('earnings'),
      ['User Savings Feedback Modal Clicked', { featureName, interaction: 'FEATURE_FORM_YES' }],
    ],
    destination: ['FeatureFeedbackSurvey', { featureName }],
  })
})

test('a savings link without a name goes by its screen', () => {
  expect(routeDeepLink({ screen: 'earnings', '+non_branch_link': 'zuvi://open?savings=' }).destination).toEqual([
    'Earnings',
  ])
})

test.each([[undefined], [null], ['earnings'], [{}], [{ screen: ['earnings'], '+non_branch_link': 7 }]])(
  'the parameters %j do nothing',
  (params) => expect(routeDeepLink(params)).toEqual({ events: [] }),
)
