import { KeyValueStore } from '../../native/KeyValueStore'

/** In the key-value store from the end of the set-up until the user turns location rewards off. Any value counts. */
export const HAS_ACTIVATED_KEY = 'hasActivatedLocationRewards'

export const hasActivatedLocationRewards = async () => (await KeyValueStore.get(HAS_ACTIVATED_KEY)) !== null
