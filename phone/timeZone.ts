import { reloadAppAsync } from 'expo'
import { getCalendars } from 'expo-localization'
import { guarded } from '../src/analytics/crashLog'
import { appState } from './system'
import { forgetRestart, prepareRestart } from './systemLinks'

const readZone = () => getCalendars()[0].timeZone

/** The script engine keeps the time zone that it started in. So a return to the app in another one restarts it. */
export function followTimeZone() {
  const zone = readZone()
  appState.onChange((state) => {
    if (state === 'active' && readZone() !== zone) void guarded('restartInTimeZone', restart)
  })
}

async function restart() {
  try {
    await prepareRestart()
    await reloadAppAsync('The time zone has changed')
  } catch (failure) {
    await forgetRestart()
    throw failure
  }
}
