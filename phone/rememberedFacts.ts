import { File, Paths } from 'expo-file-system'
import { AppState } from 'react-native'
import { getCarrier, getUserAgent } from 'react-native-device-info'
import { DAY, SECOND } from '../src/utils/time'

type Facts = { carrier?: string; userAgent?: string; userAgentReadAt?: number }

/** Not while the first screen loads. */
const READ_AFTER = 10 * SECOND
/** The text changes only when the phone's browser is updated. */
const USER_AGENT_LASTS = 30 * DAY

const file = () => new File(Paths.cache, 'device.json')

function readFile(): Facts {
  try {
    return JSON.parse(file().textSync())
  } catch {
    return {}
  }
}

/** What takes a phone long to read, as it was last found. */
export function rememberedFacts() {
  const facts = readFile()
  const remember = (news: Facts) => file().write(JSON.stringify(Object.assign(facts, news)))

  async function readUserAgent() {
    const { userAgentReadAt = 0 } = facts
    if (Math.abs(Date.now() - userAgentReadAt) < USER_AGENT_LASTS) return
    remember({ userAgent: await getUserAgent(), userAgentReadAt: Date.now() })
  }

  async function readCarrier() {
    remember({ carrier: await getCarrier() })
  }

  setTimeout(() => void readCarrier().catch(() => {}), READ_AFTER)
  // A phone starts a browser to learn its user-agent, and the screen freezes meanwhile. So it is asked when the app is
  // left, and at once: on Android no timer runs in the background.
  AppState.addEventListener('change', (state) => {
    if (state === 'background') void readUserAgent().catch(() => {})
  })
  return facts
}
