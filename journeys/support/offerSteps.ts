import { exampleGameId } from '../../server/api/exampleOffers'
import type { PhoneDriver } from './journey'

export const button = (phone: PhoneDriver, name: string | RegExp) => phone.front.getByRole('button', { name })

export const startButton = (phone: PhoneDriver) => button(phone, /^Earn .* PTS$/)

/** Every address that was handed to the system. */
export const openedLinks = async (phone: PhoneDriver) => (await phone.callsTo('AddressOpener.open')).flat()

export const openGame = (phone: PhoneDriver, name: string) =>
  phone.open('NativeOfferDetailsPage', { offerId: exampleGameId(name), type: 'games', source: 'Home' })
