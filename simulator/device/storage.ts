import { KeyValueStore } from '../../src/native/KeyValueStore'
import { SecureStorage } from '../../src/native/SecureStorage'
import { standIn } from '../standIn'

export const keyValueStore = standIn(
  KeyValueStore,
  ({ setup: { disk } }) => ({
    get: async (key) => disk.getItem(key),
    set: async (key, value) => disk.setItem(key, value),
    remove: async (key) => disk.removeItem(key),
  }),
  { secrets: { set: [1] } },
)

export const secureStorage = standIn(
  SecureStorage,
  ({ setup: { keychain } }) => ({
    get: async (key) => keychain.getItem(key),
    set: async (key, value) => keychain.setItem(key, value),
    exists: async (key) => keychain.getItem(key) !== null,
    remove: async (key) => keychain.removeItem(key),
  }),
  { secrets: { set: [1] } },
)
