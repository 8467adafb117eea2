/*
 * Checks which address or key each build and phone system ends up with, and that an unset address
 * makes a call fail instead of going elsewhere. The tests stub environment variables and register
 * a build after `config` has been imported, which works because its getters compute their values
 * at every read. The last test compares the source code with `.env.example`.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { register } from '../native/nativeModule'
import { RNConfig, type Environment } from '../native/RNConfig'
import { setPlatform } from '../utils/platform'
import { apiClient } from './apiClient'
import { config, getLevelplaySecrets, getRadarSecrets } from './config'
import { settings } from './settings'

/**
 * The `m` flag lets `^` match at each line start, so a name that is commented out does not count.
 */
const SETTINGS: string[] = readFileSync('.env.example', 'utf8').match(/^EXPO_PUBLIC_\w+/gm) ?? []

const buildFor = (env: string, localServer = 'http://local') =>
  register(RNConfig, { env: env as Environment, localServer })

/** Each setting gets its own name as its value. */
function setEverything() {
  // `EXPO_PUBLIC_API_URL_PROD` gets the value `API_URL_PROD`, so a failed expectation names the
  // variable that was read by mistake.
  for (const name of SETTINGS) vi.stubEnv(name, name.replace('EXPO_PUBLIC_', ''))
}

// In the "unknown" row, lookups by environment name find nothing, while those that only ask
// "production or not" take the TEST value.
test.each([
  ['prod', 'API_URL_PROD', 'PROD', 'GATEWAY_URL_PROD/Live/microblink', 'APP_MASTER_EVENTS_SEGMENT_KEY_PROD'],
  ['staging', 'API_URL_STAGING', 'TEST', 'GATEWAY_URL_TEST/Live/microblink', 'SEGMENT_KEY_TEST'],
  ['dev', 'API_URL_DEV', 'TEST', 'MICROBLINK_REMOTE_SCRAPE_URL_DEV', 'SEGMENT_KEY_TEST'],
  ['unknown', '', 'TEST', '', ''],
])('a %s build takes its own addresses and keys', (env, api, tier, scrape, masterKey) => {
  setEverything()
  buildFor(env)

  // Spreading `config` runs all its getters, so it has to come after the stubs and the build.
  expect({ ...config, ...getRadarSecrets() }).toMatchObject({
    API_URL: api,
    ROVER_LAMBDA_URL: `GATEWAY_URL_${tier}/Live/rover-collect`,
    MICROBLINK_REMOTE_SCRAPE_URL: scrape,
    APP_MASTER_EVENTS_SEGMENT_KEY: masterKey,
    publishableKey: `RADAR_KEY_${tier}`,
  })
})

test.each(['ios', 'android'] as const)('%s takes its own keys and store page', (os) => {
  setEverything()
  setPlatform({ os, inBrowser: false })

  const values = [config.TAP_RESEARCH_TOKEN, config.STORE_PAGE_URL, ...Object.values(getLevelplaySecrets())]
  for (const value of values) expect(value).toMatch(new RegExp(`_${os}$`, 'i'))
})

test.each(['prod', 'staging'])('a %s build without addresses never turns to the local server', async (env) => {
  const { server } = await startTestApp({ user: 'ann' })
  buildFor(env, server.url)

  expect(JSON.stringify([config, settings])).not.toContain(server.url)
  await expect(apiClient.get('/user')).rejects.toThrow('This build has no address')
  // A full address passes without `API_URL`, but does not count as the API's own, so the user's
  // token stays behind.
  await apiClient.get(`${server.url}/api/v1/app/controls`)
  expect(server.calls('GET /app/controls')[0].headers).not.toHaveProperty('authorization')
})

test('an upload whose address is not set does not go to the API instead', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  vi.stubEnv('EXPO_PUBLIC_API_URL_PROD', `${server.url}/api/v1`)
  buildFor('prod')

  // `API_URL` is set here, so only the empty path can cause the refusal.
  await expect(apiClient.post(config.RECEIPT_LAMBDA_URL, {})).rejects.toThrow('This build has no address')
})

test('.env.example lists every setting that the app reads', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\.tsx?$/.test(file))
  const read = files.flatMap((file) => readFileSync(`src/${file}`, 'utf8').match(/(?<=env\.)EXPO_PUBLIC_\w+/g) ?? [])

  // Works one way only: a listed name that no code reads passes.
  expect(read.filter((name) => !SETTINGS.includes(name))).toEqual([])
})
