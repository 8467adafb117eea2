import { exampleGameId } from '../../server/api/exampleOffers'
import type { PhoneDriver } from './journey'
import { buttonWith } from './pageSteps'

export const startButton = (phone: PhoneDriver) => buttonWith(phone, /^Earn .* PTS$/)

/** Every address that was handed to the system. */
export const openedLinks = async (phone: PhoneDriver) => (await phone.callsTo('AddressOpener.open')).flat()

export const openGame = (phone: PhoneDriver, name: string) =>
  phone.open('NativeOfferDetailsPage', { offerId: exampleGameId(name), type: 'games', source: 'Home' })
