import type { CurrentUser } from '../api/records/user'
import type { InstallConversion } from '../native/AppsFlyer'
import { KeyValueStore } from '../native/KeyValueStore'
import { isRecord, parseJson } from '../utils/records'
import { analytics, signedInUserId } from './analytics'
import { guarded } from './crashLog'

/** Stores the install attribution, and adds it to the user's profile if a user is given. Never rejects. */
export const installConversionHandler = (conversion: InstallConversion, user?: CurrentUser) =>
  guarded('installConversionHandler', async () => {
    const { data } = conversion
    // The conversion data can arrive much later, after that user has logged out.
    if (user && user.id === signedInUserId()) analytics.identify(user, data)

    if (parseJson(String(data.is_first_launch)) !== true) return
    if (data.af_status === 'Non-organic') await remember(data)
    if (data.af_status === 'Organic') await remember({ ...data, media_source: 'Organic' })
  })

/** The install attribution stored at first launch; an empty object if unknown. */
export async function getAppsFlyerData(): Promise<Record<string, unknown>> {
  const data = parseJson(await KeyValueStore.get('appsFlyerData').catch(() => null))
  return isRecord(data) ? data : {}
}

const remember = (data: InstallConversion['data']) => KeyValueStore.set('appsFlyerData', JSON.stringify(data))
