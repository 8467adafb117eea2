import { useAppSelector } from '../../store/hooks'
import { os } from '../../utils/platform'
import { useExperiment } from './useExperiment'

/** They choose the words of the reminder for this app. */
export const NATIVE_GAMES_IOS_ATT_NUDGE_EXPERIMENT_COHORTS = {
  MIGHT_NOT_RECEIVE_REWARDS_COPY: 'MIGHT_NOT_RECEIVE_REWARDS_COPY',
  BETTER_TRACKING_COPY: 'BETTER_TRACKING_COPY',
} as const

const MOST_SHOWINGS = 3

export function useNativeGamesIosAttNudgeExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NATIVE_GAMES_IOS_ATT_NUDGE')
  return {
    isNativeGamesIosAttNudgeExperimentEnabled: os === 'ios' && isExperimentEnabled,
    NativeGamesIosAttNudgeExperimentCohortName: cohortName,
  }
}

/** Which of the two reminders to allow tracking may still be shown before a game starts. */
export function useNativeOfferAttNudgeHook() {
  const isEnabled = useNativeGamesIosAttNudgeExperiment().isNativeGamesIosAttNudgeExperimentEnabled
  const nudges = useAppSelector((state) => state.localStorage.offerWallAttNudge)
  const mayShow = (counter?: { showCount: number }) => isEnabled && (counter?.showCount ?? 0) < MOST_SHOWINGS
  return {
    shouldShowZuviAttNudge: mayShow(nudges.zuviATTReminder),
    shouldShowGameAttNudge: mayShow(nudges.gameAttReminder),
  }
}
