import { IronSource, LevelPlay, LevelPlayRewardedAd, type RewardedAdListener } from '../../src/native/LevelPlay'
import { SECOND } from '../../src/utils/time'
import { standIn } from '../standIn'
import { reportReward } from './reportReward'

const SLOW_FILL = 15 * SECOND

export const levelPlay = standIn(
  LevelPlay,
  (phone) => ({
    init(_, listener) {
      const fails = phone.take('LevelPlay.init')?.outcome === 'initFailed'
      queueMicrotask(() =>
        fails ? listener.onInitFailed({ errorCode: 2070, errorMessage: 'No connection' }) : listener.onInitSuccess({}),
      )
    },
  }),
  { outcomes: { init: ['started', 'initFailed'] }, secrets: { init: [0] } },
)

export const levelPlayRewardedAd = standIn(
  LevelPlayRewardedAd,
  (phone) => {
    let adUnitId = ''
    let isReady = false
    let listener: RewardedAdListener | undefined

    function fill() {
      isReady = true
      listener?.onAdLoaded({ adUnitId })
    }
    phone.listen('LevelPlayRewardedAd.onAdLoaded', fill)

    async function play(placement: string) {
      const adInfo = { adUnitId, impressionData: { placement } }
      const userId = phone.callsTo('IronSource.setDynamicUserId').at(-1)?.[0]
      isReady = false
      if (phone.peek('LevelPlayRewardedAd.showAd')?.outcome === 'displayFailed') {
        phone.take('LevelPlayRewardedAd.showAd')
        return listener?.onAdDisplayFailed({ errorCode: 1022, errorMessage: 'The ad has expired' }, adInfo)
      }

      listener?.onAdDisplayed(adInfo)
      // A test can let the partner report the reward several times.
      const { outcome, data: reports } = await phone.ask('LevelPlayRewardedAd.showAd', {
        title: 'LevelPlay',
        text: 'A video ad is playing.',
        outcomes: { watched: 'Watch to the end', clicked: 'Tap the ad', closed: 'Close early' },
      })
      if (outcome === 'clicked') listener?.onAdClicked(adInfo)
      if (outcome === 'watched') {
        await reportReward(phone, 'video', { userId, placement })
        for (let report = 0; report < (Number(reports) || 1); report++) {
          listener?.onAdRewarded({ name: 'points' }, adInfo)
        }
      }
      listener?.onAdClosed(adInfo)
    }

    return {
      create: (id) => void (adUnitId = id),
      setListener: (next) => void (listener = next),
      async loadAd() {
        const outcome = phone.take('LevelPlayRewardedAd.loadAd')?.outcome
        if (outcome === 'slow') setTimeout(fill, SLOW_FILL)
        else if (outcome === 'noFill')
          queueMicrotask(() => listener?.onAdLoadFailed({ errorCode: 509, errorMessage: 'No fill' }))
        else queueMicrotask(fill)
      },
      isAdReady: async () => isReady,
      isPlacementCapped: async () => phone.take('LevelPlayRewardedAd.isPlacementCapped')?.outcome === 'capped',
      showAd: async (placement) => void play(placement),
    }
  },
  {
    outcomes: {
      loadAd: ['loaded', 'slow', 'noFill'],
      isPlacementCapped: ['open', 'capped'],
      showAd: ['watched', 'clicked', 'closed', 'displayFailed'],
    },
    events: { onAdLoaded: undefined },
  },
)

export const ironSource = standIn(IronSource, () => ({ async setDynamicUserId() {}, setMetaData() {} }))
