import { setPlatform } from '../src/utils/platform'
import { Phone, type PhoneSetup } from './Phone'
import { DEVICE_STAND_INS, PARTNER_STAND_INS } from './standIns'

/** Installs a simulated phone. From now on every module of `src/native` calls it. */
export function installPhone(setup: PhoneSetup, { inBrowser }: { inBrowser: boolean }): Phone {
  setPlatform({ os: setup.os, inBrowser })
  const phone = new Phone(setup)
  for (const standIn of [...DEVICE_STAND_INS, ...PARTNER_STAND_INS]) standIn.install(phone)
  return phone
}
