import type { CurrentUser } from '../api/records/user'
import type { InstallConversion } from '../native/AppsFlyer'
import { KeyValueStore } from '../native/KeyValueStore'
import { isRecord, parseJson } from '../utils/records'
import { analytics, signedInUserId } from './analytics'
import { guarded } from './crashLog'

/** Keeps where the install came from, and adds it to the profile of the user, if one is given. Never rejects. */
export const installConversionHandler = (conversion: InstallConversion, user?: CurrentUser) =>
  guarded('installConversionHandler', async () => {
    const { data } = conversion
    // The conversion can arrive long after it was asked for, when that user has left.
    if (user && user.id === signedInUserId()) analytics.identify(user, data)

    if (parseJson(String(data.is_first_launch)) !== true) return
    if (data.af_status === 'Non-organic') await remember(data)
    if (data.af_status === 'Organic') await remember({ ...data, media_source: 'Organic' })
  })

/** Where the install came from, as it was kept at the first launch; an empty record when that is not known. */
export async function getAppsFlyerData(): Promise<Record<string, unknown>> {
  const data = parseJson(await KeyValueStore.get('appsFlyerData').catch(() => null))
  return isRecord(data) ? data : {}
}

const remember = (data: InstallConversion['data']) => KeyValueStore.set('appsFlyerData', JSON.stringify(data))
