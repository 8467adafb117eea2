import { File, Paths } from 'expo-file-system'
import { getCarrier, getUserAgent } from 'react-native-device-info'
import { SECOND } from '../src/utils/time'

type Facts = { userAgent?: string; carrier?: string }

/** A phone starts a browser to learn its user-agent, which would hold up the first screen. */
const READ_AFTER = 10 * SECOND

const file = () => new File(Paths.cache, 'device.json')

function readFile(): Facts {
  try {
    return JSON.parse(file().textSync())
  } catch {
    return {}
  }
}

/** What takes a phone long to read: as the last run of the app has found it, and soon as it is now. */
export function rememberedFacts() {
  const facts = readFile()

  async function refresh() {
    Object.assign(facts, { userAgent: await getUserAgent(), carrier: await getCarrier() })
    file().write(JSON.stringify(facts))
  }
  setTimeout(() => void refresh().catch(() => {}), READ_AFTER)
  return facts
}
