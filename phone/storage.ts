import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'
import type { KeyValueStore } from '../src/native/KeyValueStore'
import type { SecureStorage } from '../src/native/SecureStorage'

export const keyValueStore: KeyValueStore = {
  get: (key) => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: (key) => AsyncStorage.removeItem(key),
}

// The keychain accepts only letters, digits, ".", "-" and "_". Our keys contain shop names and e-mail addresses.
const keychainKey = (key: string) => key.replace(/[^\w-]/g, (mark) => `.${mark.charCodeAt(0).toString(16)}.`)

export const secureStorage: SecureStorage = {
  get: (key) => SecureStore.getItemAsync(keychainKey(key)),
  set: (key, value, readable) =>
    SecureStore.setItemAsync(keychainKey(key), value, {
      keychainAccessible: readable === 'always' ? SecureStore.AFTER_FIRST_UNLOCK : SecureStore.WHEN_UNLOCKED,
    }),
  exists: async (key) => (await secureStorage.get(key)) !== null,
  remove: (key) => SecureStore.deleteItemAsync(keychainKey(key)),
}
