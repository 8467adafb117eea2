import { KeyValueStore } from '../../native/KeyValueStore'

/** In the key-value store from the end of the set-up until the user turns location rewards off. Any value counts. */
export const HAS_ACTIVATED_KEY = 'hasActivatedLocationRewards'

/** From the start of a removal until it has worked. What is stored then belongs to nobody present. */
let isLeftOver = false

export async function storeActivation() {
  await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  isLeftOver = false
}

export async function removeActivation() {
  isLeftOver = true
  await KeyValueStore.remove(HAS_ACTIVATED_KEY)
  isLeftOver = false
}

export async function hasActivatedLocationRewards() {
  if (isLeftOver) await removeActivation().catch(() => {})
  return !isLeftOver && (await KeyValueStore.get(HAS_ACTIVATED_KEY)) !== null
}
