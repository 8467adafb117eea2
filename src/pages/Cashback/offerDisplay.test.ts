import { expect, test, vi } from 'vitest'
import { exampleShops } from '../../../server/api/exampleShops'
import { formatOffersForAnalytics } from './offerDisplay'

vi.mock('react-native', () => ({ PixelRatio: { get: () => 2 } }))

test("the reported links carry the default publisher reference, not a shop's own", () => {
  const [shop] = exampleShops('')
  const [{ link }] = formatOffersForAnalytics({
    merchantOffers: [{ ...shop, btn_pub_ref: 'own', merchant_url: 'https://a.example/?b&c' }],
    btn_url: 'https://track.example',
    btn_ref: 'r',
    btn_pub_ref: 'default',
    btn_pub_user: '',
    disclaimer: '',
  })
  expect(link).toBe(
    'https://track.example?btn_ref=r&btn_pub_ref=default&btn_fallback_exp=web&btn_url=https%3A%2F%2Fa.example%2F%3Fb%26c&btn_pub_user=',
  )
})
