import { useEffect } from 'react'
import { analytics } from '../../analytics/analytics'
import { useAndroidDataUsageAccessExperiment } from '../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { usePlaytimeDailyExperiment } from '../../hooks/experiments/usePlaytimeDailyExperiment'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import type { AlertButton } from '../../native/Alert'
import { getPlatformAPILevel } from '../../native/permissionChecks'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { os } from '../../utils/platform'
import { SETTINGS } from './locationAlerts'

type NextPage = `LocationRewards${'HowItWorks' | `Step${1 | 2 | 3 | 4 | 5}`}`

const eventName = (name: string, isOnboarding?: boolean) => (isOnboarding ? `${name} - Onboarding` : name)

/** The number shown for a later step. Only iOS 13 and later has Step 2, so elsewhere the numbers are one lower. */
export const shownStepNumber = (step: 3 | 4) => (getPlatformAPILevel() === 'ios13' ? step : step - 1)

export function useTrackSetupOpened() {
  const { isOnboarding } = useParams<'LocationRewardsStart'>()
  useEffect(() => {
    analytics.track(eventName('Open Location Rewards Start', isOnboarding))
  }, [isOnboarding])
}

/** What differs for a set-up page between the app and onboarding. */
export function useSetupStep() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { isOnboarding = false, incentive = 0 } = useParams<'LocationRewardsStart'>()
  const { press, goForward, isWorking } = useOnboardingStep()
  const { isAndroidDataUsageAccessExperimentEnabled } = useAndroidDataUsageAccessExperiment()
  const { isPlaytimeDailyExperimentEnabled } = usePlaytimeDailyExperiment()

  /** Saves what the step graph needs to choose the step after location rewards. */
  const saveExitFlags = () =>
    dispatch(updateOnboardingData({ isAndroidDataUsageAccessExperimentEnabled, isPlaytimeDailyExperimentEnabled }))

  /** Opens this page or, in onboarding, the next one of the step graph. Takes back an earlier skip. */
  async function goOn(page: NextPage) {
    if (!stack.isFocused()) return
    if (!isOnboarding) return stack.navigate(page, { isOnboarding, incentive })
    dispatch(updateOnboardingData({ locationSkip: false }))
    await goForward({ incentive: 0 })
  }

  /** Onboarding goes on without location rewards. */
  function skip() {
    saveExitFlags()
    dispatch(updateOnboardingData({ locationSkip: true }))
    return goForward()
  }

  async function leave() {
    if (isOnboarding) await goForward()
    else closeFlow(stack)
  }

  /** The second button of the alert that follows a refused location request. */
  const refusalButton: AlertButton = os === 'ios' && !isOnboarding ? { text: 'Go Back', onPress: leave } : SETTINGS

  return {
    isOnboarding,
    incentive,
    isWorking,
    isInFront: stack.isFocused,
    refusalButton,
    press,
    goOn,
    skip,
    leave,
    saveExitFlags,
    track: (name: string) => analytics.track(eventName(name, isOnboarding)),
  }
}
