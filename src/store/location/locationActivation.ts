import { signedInUserId } from '../../analytics/analytics'
import { KeyValueStore } from '../../native/KeyValueStore'

/**
 * In the key-value store from the end of the set-up until the user turns location rewards off. It holds their id. Any
 * other text is from an earlier version, and counts for whoever is signed in.
 */
export const HAS_ACTIVATED_KEY = 'hasActivatedLocationRewards'

/** Takes the place of an id that cannot be removed: on a phone without free storage, that may still work. */
const NOBODY = '0'

export const storeActivation = () => KeyValueStore.set(HAS_ACTIVATED_KEY, String(signedInUserId()))

export const removeActivation = () =>
  KeyValueStore.remove(HAS_ACTIVATED_KEY).catch(() => KeyValueStore.set(HAS_ACTIVATED_KEY, NOBODY))

export async function hasActivatedLocationRewards() {
  const owner = await KeyValueStore.get(HAS_ACTIVATED_KEY)
  return owner !== null && (owner === String(signedInUserId()) || !/^\d+$/.test(owner))
}
