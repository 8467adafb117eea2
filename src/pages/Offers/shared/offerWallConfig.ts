import { orLocalPage } from '../../../api/settings'

export type OfferWallConfig = {
  /** The user's id goes at its end. */
  revu_url: string
  /** The user's id goes at its end. */
  adgem_url: string
  /** Without a query. */
  adjoe_ios_url: string
  /** On Android the wall is the catalogue of adjoe's SDK. */
  adjoe_android_enabled: boolean
  adjoe_android_hash: string
  /** Holds "{userId}". */
  besitosUrl: string
}

export function offerWallConfig(): OfferWallConfig {
  const revu = orLocalPage(process.env.EXPO_PUBLIC_REVU_HOST, 'revu')
  const revuPublisher = process.env.EXPO_PUBLIC_REVU_PUBLISHER_NUMBER || '0'
  const adgem = orLocalPage(process.env.EXPO_PUBLIC_ADGEM_HOST, 'adgem')
  const adgemApp = process.env.EXPO_PUBLIC_ADGEM_APP_ID || '0'
  const besitos = orLocalPage(process.env.EXPO_PUBLIC_BESITOS_HOST, 'besitos')
  const besitosPublisher = process.env.EXPO_PUBLIC_BESITOS_PUBLISHER_CODE || 'tq4mz8vbnc2y'
  return {
    revu_url: `${revu}/wallresp/${encodeURIComponent(revuPublisher)}/offers?uid=`,
    adgem_url: `${adgem}/v1/wall?appid=${encodeURIComponent(adgemApp)}&playerid=`,
    adjoe_ios_url: `${orLocalPage(process.env.EXPO_PUBLIC_ADJOE_HOST, 'adjoe')}/play`,
    adjoe_android_enabled: true,
    adjoe_android_hash: process.env.EXPO_PUBLIC_ADJOE_ANDROID_HASH || '6f9c2a5e8b1d4f7a0c3e6b9d2f5a8c1e',
    besitosUrl: `${besitos}/v2/${encodeURIComponent(besitosPublisher)}/{userId}`,
  }
}

let settings: { experimentValue: OfferWallConfig } | undefined

/** Always the same record, so it is safe among an effect's dependencies. No experiment changes it. */
export const useOfferWallConfig = () => (settings ??= { experimentValue: offerWallConfig() })
