import { useKeepAwake } from 'expo-keep-awake'

/** Keeps the phone from locking itself while it is mounted: an iPhone halts the app soon after. */
export function KeepsAwake() {
  useKeepAwake(undefined, { suppressDeactivateWarnings: true })
  return null
}
