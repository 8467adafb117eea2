import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import { getOffers } from '../../../store/offers/offersOperations'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { openWebOffers } from './openWebOffers'

test.each([
  [true, 'id', '&personalized_ads=true&featured_offer_id=ID&device_id=(secret)'],
  [true, 'failure', '&personalized_ads=true&featured_offer_id=ID'],
  [undefined, 'id', '&personalized_ads=false&featured_offer_id=ID'],
  ['that could not be read again', 'id', '&personalized_ads=false&featured_offer_id=ID'],
])('with the consent %s and the advertising outcome "%s" the web list gets %s', async (consent, outcome, query) => {
  const { dispatch, state, phone, server } = await startTestApp({ user: 'ann', os: 'android' })
  if (typeof consent === 'string') server.next('GET /policyAuthorization', 400)
  await dispatch(getPolicyAuths())
  await dispatch(getOffers())
  await vi.waitFor(() => expect(state().featuredGame.featuredGame).not.toBeNull())
  phone.always('AdvertisingId.read', outcome)

  await openWebOffers(() => ({ ...state(), policyAuthorization: { personalized_ads: !!consent } }))

  const [[address]] = phone.callsTo('AddressOpener.open')
  const featuredId = String(state().featuredGame.featuredGame?.game.id)
  expect(String(address).split('&platform=android')[1]).toBe(query.replace('ID', featuredId))
})
