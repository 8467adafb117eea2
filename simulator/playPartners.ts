import { Alert } from '../src/native/Alert'
import { AppState } from '../src/native/AppState'
import { RNConfig } from '../src/native/RNConfig'
import { os } from '../src/utils/platform'
import { diskInFile } from './diskInFile'
import { diskInMemory } from './diskInMemory'
import { branch } from './partners/branch'
import { rokt } from './partners/rokt'
import { Phone, type Choice, type OutsideScreen } from './Phone'
import { PARTNER_STAND_INS } from './standIns'

/** Real links come from the system, and Rokt's stand-in renders HTML. */
const NOT_ON_A_PHONE = [branch, rokt]

/** Android's dialog has room for three buttons. */
const MOST_BUTTONS = { android: 3, ios: Infinity }

/** For `npm run phone`: on a real phone, the stand-ins play the partners and the app's own native modules. */
export function playPartners() {
  const { localServer } = RNConfig
  // The app and the local server remember across a restart what is linked, so the partners must too.
  const disk = diskInFile('partners.json')
  const phone = new Phone({ os, localServer, disk, keychain: diskInMemory(), show: showAsAlert })
  for (const standIn of PARTNER_STAND_INS) if (!NOT_ON_A_PHONE.includes(standIn)) standIn.install(phone)
  AppState.onChange((state) => phone.setAppState(state))
}

/** A system dialog has neither fields nor switches: fields keep their defaults, and switches are turned on. */
async function showAsAlert({ title, text, outcomes, switches }: OutsideScreen): Promise<Choice> {
  const offered = Object.entries(outcomes).slice(0, MOST_BUTTONS[os])
  const pressed = await Alert.alert(
    title,
    text,
    offered.map(([, label]) => ({ text: label })),
  )
  const [outcome] = offered.find(([, label]) => label === pressed.text) ?? offered[0]
  return { outcome, data: switches && Object.fromEntries(Object.keys(switches).map((name) => [name, true])) }
}
