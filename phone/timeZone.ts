import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'
import { Linking } from 'react-native'
import { guarded } from '../src/analytics/crashLog'
import { keyValueStore } from './storage'
import { appState } from './system'

/** In the key-value store while the app restarts by itself. */
const RESTART_KEY = 'restartsInTimeZone'

const readZone = () => getCalendars()[0].timeZone

/** The script engine keeps the time zone that it started in. So a return to the app in another one restarts it. */
export function followTimeZone() {
  const zone = readZone()
  appState.onChange((state) => {
    if (state === 'active' && readZone() !== zone) void guarded('restartInTimeZone', restart)
  })
}

async function restart() {
  await keyValueStore.set(RESTART_KEY, 'true')
  try {
    await reloadAppAsync('The time zone has changed')
  } catch (failure) {
    await keyValueStore.remove(RESTART_KEY)
    throw failure
  }
}

/** The link that started the app. After a restart by itself the system still returns it, although it was followed. */
export async function readInitialLink() {
  const hasRestarted = await keyValueStore.get(RESTART_KEY)
  if (!hasRestarted) return Linking.getInitialURL()
  await keyValueStore.remove(RESTART_KEY)
  return null
}
