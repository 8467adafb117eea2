/*
 * Turns the build settings into the addresses and keys for the current environment and phone
 * system. Small helpers choose between the variants and turn a missing one into an empty string;
 * `orLocal` and `orSimulated` then fill the gap, but only in "dev". Everything is computed when it
 * is read, so a value follows the `RNConfig` of that moment.
 */
import { RNConfig, type Environment } from '../native/RNConfig'
import { os } from '../utils/platform'

// `.env.example` lists the build settings. The bundler inlines only those written literally as `process.env.NAME`. An
// unset one is an empty string.
type Setting = string | undefined

/**
 * An environment outside the three keys finds no entry and gives an empty string, not another
 * environment's value.
 */
const byEnvironment = (values: Record<Environment, Setting>) => values[RNConfig.env] || ''
/**
 * Unlike `byEnvironment`, this gives every environment but "prod" the second value, even an
 * unknown one.
 */
const inProduction = (prod: Setting, other: Setting) => (RNConfig.env === 'prod' ? prod : other) || ''
const bySystem = (ios: Setting, android: Setting) => (os === 'ios' ? ios : android) || ''

/** The URL that the build sets. Only "dev" falls back to the local server. */
export const orLocal = (setting: Setting, path: string) =>
  setting || (RNConfig.env === 'dev' ? `${RNConfig.localServer}${path}` : '')

/** A partner's key without which its feature stays off. In "dev" the simulated partner accepts any. */
const orSimulated = (key: Setting) => key || (RNConfig.env === 'dev' ? 'simulated' : '')

/** The address of a function on the gateway of this environment. */
function lambda(path: string) {
  // The guard keeps an unset gateway empty. Without it the sum would be the bare path, which
  // counts as set, and `orLocal` would not put the local server in front. In "dev" without a
  // gateway, "/Live/rover-collect" becomes `localServer` plus that path.
  const gateway = inProduction(process.env.EXPO_PUBLIC_GATEWAY_URL_PROD, process.env.EXPO_PUBLIC_GATEWAY_URL_TEST)
  return orLocal(gateway && gateway + path, path)
}

const keyByEnvironment = (prod: Setting, test: Setting) => byEnvironment({ prod, staging: test, dev: test })

/**
 * These are getters because plain values would be fixed at import, before a later change of
 * environment or local server.
 */
export const config = {
  get API_URL() {
    const setting = byEnvironment({
      prod: process.env.EXPO_PUBLIC_API_URL_PROD,
      staging: process.env.EXPO_PUBLIC_API_URL_STAGING,
      dev: process.env.EXPO_PUBLIC_API_URL_DEV,
    })
    // No slash at the end: the API client adds its own between this address and the path, and
    // sends the session token to URLs that start with both.
    return orLocal(setting, '/api/v1')
  },
  // The API client compares this address and the next two with the whole URL before it adds the
  // session token. A call with query parameters would no longer match and would go out without it.
  get RECEIPT_LAMBDA_URL() {
    return lambda('/Live/receipt-upload')
  },
  get HEALTH_METRICS_LAMBDA_URL() {
    return lambda('/Live/health-metrics')
  },
  get ROVER_LAMBDA_URL() {
    return lambda('/Live/rover-collect')
  },
  get MICROBLINK_REMOTE_SCRAPE_URL() {
    const onGateway = lambda('/Live/microblink')
    const dev = orLocal(process.env.EXPO_PUBLIC_MICROBLINK_REMOTE_SCRAPE_URL_DEV, '/microblink')
    // Production and staging share the expression but not the address, as `lambda` has already
    // picked the gateway. Only "dev" has a setting of its own.
    return byEnvironment({ prod: onGateway, staging: onGateway, dev })
  },
  get ASSET_BASE_URL() {
    return orLocal(process.env.EXPO_PUBLIC_ASSET_BASE_URL, '/site/assets/')
  },
  /** The app's page in the store of this phone. */
  get STORE_PAGE_URL() {
    const setting = bySystem(process.env.EXPO_PUBLIC_STORE_PAGE_URL_IOS, process.env.EXPO_PUBLIC_STORE_PAGE_URL_ANDROID)
    return orLocal(setting, os === 'ios' ? '/site/app-store' : '/site/google-play')
  },
  /** The endpoint that reports opened push messages to Customer.io. */
  get PUSH_EVENTS_URL() {
    const host = process.env.EXPO_PUBLIC_CIO_TRACKING_URL
    // Without the guard an unset host would give the text "undefined/push/events", which would
    // pass for a real address.
    return orLocal(host && `${host}/push/events`, '/site/push/events')
  },
  get EMPYR_BASE_URL() {
    return process.env.EXPO_PUBLIC_EMPYR_BASE_URL ?? ''
  },
  get EMPYR_CLIENT_ID() {
    return process.env.EXPO_PUBLIC_EMPYR_CLIENT_ID ?? ''
  },
  get MIXPANEL_KEY() {
    return keyByEnvironment(process.env.EXPO_PUBLIC_MIXPANEL_KEY_PROD, process.env.EXPO_PUBLIC_MIXPANEL_KEY_TEST)
  },
  get SEGMENT_KEY() {
    return keyByEnvironment(process.env.EXPO_PUBLIC_SEGMENT_KEY_PROD, process.env.EXPO_PUBLIC_SEGMENT_KEY_TEST)
  },
  /** Outside production both pipelines share one key. */
  get APP_MASTER_EVENTS_SEGMENT_KEY() {
    return keyByEnvironment(
      process.env.EXPO_PUBLIC_APP_MASTER_EVENTS_SEGMENT_KEY_PROD,
      process.env.EXPO_PUBLIC_SEGMENT_KEY_TEST,
    )
  },
  // The system is chosen first, so a "dev" build that has a token only for the other system still
  // gets the simulated one.
  get TAP_RESEARCH_TOKEN() {
    return orSimulated(
      bySystem(process.env.EXPO_PUBLIC_TAP_RESEARCH_TOKEN_IOS, process.env.EXPO_PUBLIC_TAP_RESEARCH_TOKEN_ANDROID),
    )
  },
  get BITLABS_TOKEN() {
    return orSimulated(process.env.EXPO_PUBLIC_BITLABS_TOKEN)
  },
  get APPSFLYER_DEV_KEY() {
    return process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY ?? ''
  },
  get APP_STORE_ID() {
    return process.env.EXPO_PUBLIC_APP_STORE_ID ?? ''
  },
  get ROKT_ACCOUNT_TAG() {
    return process.env.EXPO_PUBLIC_ROKT_ACCOUNT_TAG ?? ''
  },
  get SENTRY_DSN() {
    return process.env.EXPO_PUBLIC_SENTRY_DSN ?? ''
  },
}

export const getCustomerIOSecrets = () => ({
  CIO_SITE_ID: keyByEnvironment(process.env.EXPO_PUBLIC_CIO_SITE_ID_PROD, process.env.EXPO_PUBLIC_CIO_SITE_ID_TEST),
  CIO_TRACK_API_KEY: keyByEnvironment(
    process.env.EXPO_PUBLIC_CIO_TRACK_API_KEY_PROD,
    process.env.EXPO_PUBLIC_CIO_TRACK_API_KEY_TEST,
  ),
})

/**
 * Only the ad unit falls back to "simulated" in "dev"; an unset `appId` stays empty there too.
 */
export const getLevelplaySecrets = () => ({
  appId: bySystem(process.env.EXPO_PUBLIC_LEVELPLAY_APP_ID_IOS, process.env.EXPO_PUBLIC_LEVELPLAY_APP_ID_ANDROID),
  rewardedVideoAdUnitId: orSimulated(
    bySystem(process.env.EXPO_PUBLIC_LEVELPLAY_AD_UNIT_ID_IOS, process.env.EXPO_PUBLIC_LEVELPLAY_AD_UNIT_ID_ANDROID),
  ),
})

/**
 * The app ID depends on the system, while one `appKey` serves both.
 */
export const getMintegralSecrets = () => ({
  appId: bySystem(process.env.EXPO_PUBLIC_MINTEGRAL_APP_ID_IOS, process.env.EXPO_PUBLIC_MINTEGRAL_APP_ID_ANDROID),
  appKey: process.env.EXPO_PUBLIC_MINTEGRAL_APP_KEY ?? '',
})

/**
 * With `inProduction`, an unknown environment gets the test key, where `keyByEnvironment` would
 * give none.
 */
export const getRadarSecrets = () => ({
  publishableKey: inProduction(process.env.EXPO_PUBLIC_RADAR_KEY_PROD, process.env.EXPO_PUBLIC_RADAR_KEY_TEST),
})
