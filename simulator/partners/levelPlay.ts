import { IronSource, LevelPlay, LevelPlayRewardedAd, type RewardedAdListener } from '../../src/native/LevelPlay'
import { standIn } from '../standIn'

export const levelPlay = standIn(
  LevelPlay,
  () => ({ init: (_, listener) => void setTimeout(() => listener.onInitSuccess({})) }),
  { secrets: { init: [0] } },
)

export const levelPlayRewardedAd = standIn(
  LevelPlayRewardedAd,
  (phone) => {
    let adUnitId = ''
    let isReady = false
    let listener: RewardedAdListener | undefined

    async function play(placement: string) {
      const adInfo = { adUnitId, impressionData: { placement } }
      isReady = false
      listener?.onAdDisplayed(adInfo)
      const { outcome } = await phone.ask('LevelPlayRewardedAd.showAd', {
        title: 'LevelPlay',
        text: 'A video ad is playing.',
        outcomes: { watched: 'Watch to the end', closed: 'Close early' },
      })
      if (outcome === 'watched') listener?.onAdRewarded({ name: 'points' }, adInfo)
      listener?.onAdClosed(adInfo)
    }

    return {
      create: (id) => void (adUnitId = id),
      setListener: (next) => void (listener = next),
      async loadAd() {
        setTimeout(() => {
          isReady = true
          listener?.onAdLoaded({ adUnitId })
        })
      },
      isAdReady: async () => isReady,
      isPlacementCapped: async () => false,
      showAd: async (placement) => void play(placement),
    }
  },
  { outcomes: { showAd: ['watched', 'closed'] } },
)

export const ironSource = standIn(IronSource, () => ({ async setDynamicUserId() {}, setMetaData() {} }))
