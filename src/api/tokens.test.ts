import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { register } from '../native/nativeModule'
import { SecureStorage } from '../native/SecureStorage'
import { pause } from '../utils/time'
import { apiClient } from './apiClient'
import { readToken, removeTokens, writeToken } from './tokens'

/** Each read answers late, with what was stored when it began. A change takes a while too. */
function slowKeyStore(jwt: string, changesShow: 'at once' | 'at the end' = 'at once') {
  const items = new Map([['jwt', jwt]])
  const reads: string[] = []
  async function change(apply: () => void) {
    if (changesShow === 'at once') apply()
    await pause(20)
    apply()
  }
  register(SecureStorage, {
    async get(name) {
      reads.push(name)
      const item = items.get(name) ?? null
      await pause(50)
      return item
    },
    exists: async (name) => items.has(name),
    set: (name, token) => change(() => items.set(name, token)),
    remove: (name) => change(() => items.delete(name)),
  })
  return { reads }
}

test('calls of one moment wait for one read of the key store', async () => {
  const { state } = await startTestApp({ user: 'ann' })
  const { reads } = slowKeyStore(state().auth.jwt!)

  await Promise.all([1, 2, 3].map((page) => apiClient.get('/user', { params: { page } })))
  expect(reads).toEqual(['jwt'])

  await apiClient.get('/user')
  expect(reads).toEqual(['jwt', 'jwt'])
})

test.each([
  { changesShow: 'at once', change: () => writeToken('jwt', 'new'), meanwhile: 'new', after: 'new' },
  { changesShow: 'at the end', change: removeTokens, meanwhile: 'old', after: null },
] as const)('nobody joins a read from before a change that shows $changesShow', async (row) => {
  slowKeyStore('old', row.changesShow)
  void readToken('jwt')

  const changing = row.change()
  const meanwhile = readToken('jwt')
  await changing
  expect(await readToken('jwt')).toBe(row.after)
  expect(await meanwhile).toBe(row.meanwhile)
})
