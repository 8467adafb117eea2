import { useEffect, useState } from 'react'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { MessagePage } from '../../components/layout/MessagePage'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { usePremiumFakeDoorExperiment } from '../../hooks/experiments/usePremiumFakeDoorExperiment'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { getBundleForUser } from '../../store/bundleFakeDoor/bundleFakeDoorOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { completeOnboarding } from '../../store/onboarding/completeOnboarding'
import { hasHadDataReward } from '../../store/owed/owedRules'
import { oweWithPage } from '../../store/owed/untilAnswered'
import { collectDataReward } from '../../store/policyAuthorization/collectDataReward'
import { theme } from '../../theme/theme'
import { showFlash } from '../../utils/flash'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { finishWording, outcomeOf } from './dataDividendsRules'

const MEDIUM = { fontFamily: theme.FONT_FAMILY_MEDIUM }

// The page has no other exit. Anything slower continues in the background after Home opens.
const TIMEOUT = 10 * SECOND

export function DataOptInFinish() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { press, goForward, isWorking } = useOnboardingStep()
  const { isOnboarding = false, optedIn } = useParams<'DataOptInFinish'>()
  const outcome = useAppSelector((state) => outcomeOf(optedIn, state.policyAuthorization))
  const fromGaming = useAppSelector((state) => state.onboarding.userData.fromGaming)
  const leadsToPremium = usePremiumFakeDoorExperiment().isPremiumFakeDoorExperimentEnabled && isOnboarding
  const hasHadReward = useAppSelector(hasHadDataReward)
  // "Finish" settles the reward while the page still shows.
  const [isPromised] = useState(!isOnboarding && !hasHadReward)
  const { title, line } = finishWording(outcome, isOnboarding, isPromised)

  useEffect(() => {
    if (leadsToPremium) void dispatch(getBundleForUser())
  }, [dispatch, leadsToPremium])

  useEffect(
    () => (isOnboarding ? undefined : dispatch(oweWithPage({ report: 'dataReward' }))),
    [dispatch, isOnboarding],
  )

  function takeBackPromise() {
    if (outcome !== 'sharing' || !isPromised) return
    showFlash({ message: "We couldn't confirm your 10 points. Please check your balance.", type: 'danger' })
  }

  async function claimAndClose() {
    await waitAtMost(TIMEOUT, dispatch(collectDataReward(takeBackPromise)))
    closeFlow(stack)
  }

  function finish() {
    if (!isOnboarding) return claimAndClose()
    return leadsToPremium ? goForward() : dispatch(completeOnboarding({ fromGaming }))
  }

  const pressFinish = press(finish)
  useLeaveOnBack(pressFinish, !isOnboarding)

  const Frame = outcome === 'sharing' ? SuccessPage : MessagePage
  return (
    <Frame
      picture={<IconTile name="thumbs-up-outline" />}
      title={title}
      message={
        <>
          {!!line && <CustomText style={outcome === 'private' && MEDIUM}>{`${line}\n`}</CustomText>}
          <CustomText>View and update your settings anytime in the sidebar.</CustomText>
        </>
      }
      footer={
        <FormButton
          isPrimary
          title={leadsToPremium ? 'Continue' : 'Finish'}
          loading={isWorking}
          onPress={pressFinish}
        />
      }
    />
  )
}
