import { useContext, useEffect, useState } from 'react'
import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { FormButton } from '../../../components/buttons/FormButton'
import { useParams, useStack } from '../../../hooks/navigation'
import { useBannedFeature } from '../../../hooks/useBannedFeature'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { Vibration } from '../../../native/Vibration'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { hasDataDividends } from '../../../store/policyAuthorization/policyAuthorizationRules'
import { earnBonusPlay } from '../../../store/video/videoSection'
import { nextGameDay } from '../../../store/zuviGame/gameDay'
import { BANNED_FEATURES } from '../../../utils/bannedFeatures'
import { showFlash } from '../../../utils/flash'
import { RewardedVideoContext, RewardedVideoPlacement } from '../../RewardedVideo/shared/RewardedVideoContext'
import { WIN_POINTS } from '../shared/games'
import { useHasBonusPlay, usePlayCount } from '../usePlayCount'
import { nextPlay, playAgainSubtitle } from './endRules'
import { ResultPage } from './ResultPage'

const WIN_VIBRATION = [300, 300, 300, 300, 600]

/** The result of a play. The day's count rises while it is open, once the server has answered. */
export function ZuviPlayAgain() {
  const { gameName, isWin } = useParams<'ZuviPlayAgain'>()
  const stack = useStack()
  const press = useTrackedPress()
  const dispatch = useAppDispatch()
  const playCount = usePlayCount(gameName)
  const hasBonusPlay = useHasBonusPlay()
  const pendingReports = useAppSelector(({ zuviGame }) => zuviGame.pendingReports.length)
  const hasNoOffers = useBannedFeature(BANNED_FEATURES.Revu)
  const video = useContext(RewardedVideoContext)
  const { checkGamePlacement } = video
  const isOptedIn = useAppSelector(({ policyAuthorization }) => hasDataDividends(policyAuthorization))
  const [canWatchVideo, setCanWatchVideo] = useState(false)
  const [hasEarnedPlay, setEarnedPlay] = useState(false)
  const about = { gameName, playCount }

  useEffect(() => {
    analytics.trackWithProperties('[ZuviGame] Play Again Screen Shown', { gameName, isWin, playCount })
    if (isWin) void guarded('vibrate', () => Vibration.vibrate(WIN_VIBRATION))
  }, [gameName, isWin, playCount])

  useEffect(() => {
    checkGamePlacement().then(
      (isCapped) => setCanWatchVideo(!isCapped),
      () => setCanWatchVideo(false),
    )
  }, [checkGamePlacement, playCount])

  // In an effect, so that nothing happens if a link has closed this page during the video.
  useEffect(() => {
    if (hasEarnedPlay) stack.replace('ZuviGameVideoSuccess', { gameName })
  }, [hasEarnedPlay, stack, gameName])

  function onReward() {
    analytics.trackWithProperties('[ZuviGame] Video Ad Viewed', about)
    dispatch(earnBonusPlay({ until: nextGameDay() }))
    setEarnedPlay(true)
  }

  const replay = () => stack.replace('GameContainer', { game: gameName })
  function watchVideo() {
    if (isOptedIn && !video.isBarred && !video.isRewardedVideoAvailable) {
      showFlash({ message: 'No video is ready yet. Please try again in a moment.' })
    }
    // Without a video this loads one, and without the opt-in it opens that.
    video.showRewardedVideo(RewardedVideoPlacement.ZUVI_GAME, onReward)
  }
  const leave = () => (hasNoOffers ? stack.navigate('Home') : stack.navigate('ZuviGameOver', { gameName, isWin }))
  const next = nextPlay(playCount, canWatchVideo, hasBonusPlay)
  // The button waits for a slow report that will change it, or it would give away a play.
  const isOutdated = next !== nextPlay(playCount + pendingReports, canWatchVideo, hasBonusPlay)

  return (
    <ResultPage
      gameName={gameName}
      title={isWin ? `You won [${WIN_POINTS} pts]!` : 'Ah good try!'}
      subtitle={playAgainSubtitle(isWin, playCount, canWatchVideo)}
    >
      {next === 'direct' && (
        <FormButton
          isPrimary
          loading={isOutdated}
          title={isWin ? 'Play Again' : 'Try Again'}
          onPress={press('[ZuviGame] Direct Play Again', replay, about)}
        />
      )}
      {next === 'video' && (
        <FormButton
          isPrimary
          loading={isOutdated}
          icon="film-outline"
          title="Play Again"
          aria-label="Play Again, after a video"
          onPress={press('[ZuviGame] Video Ad View Attempted', watchVideo, about)}
        />
      )}
      <FormButton
        isPrimary={!next}
        title="Continue"
        onPress={press('[ZuviGame] Game End', leave, { ...about, isWin })}
      />
    </ResultPage>
  )
}
