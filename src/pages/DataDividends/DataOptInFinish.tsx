import { useEffect } from 'react'
import { CustomText } from '../../components/CustomText'
import { FormButton } from '../../components/FormButton'
import { SuccessPage } from '../../components/SuccessPage'
import { usePremiumFakeDoorExperiment } from '../../hooks/experiments/usePremiumFakeDoorExperiment'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { getCurrentUser } from '../../store/auth/authOperations'
import { getBundleForUser } from '../../store/bundleFakeDoor/bundleFakeDoorOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { completeOnboarding } from '../../store/onboarding/completeOnboarding'
import { claimDataTask, getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { getTasks } from '../../store/task/taskOperations'
import { theme } from '../../theme/theme'
import { sameUser } from '../../utils/sameUser'
import { finishWording, outcomeOf } from './dataDividendsRules'

const MEDIUM = { fontFamily: theme.FONT_FAMILY_MEDIUM }

export function DataOptInFinish() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { press, goForward } = useOnboardingStep()
  const { isOnboarding = false, optedIn } = useParams<'DataOptInFinish'>()
  const outcome = useAppSelector((state) => outcomeOf(optedIn, state.policyAuthorization))
  const fromGaming = useAppSelector((state) => state.onboarding.userData.fromGaming)
  const leadsToPremium = usePremiumFakeDoorExperiment().isPremiumFakeDoorExperimentEnabled && isOnboarding
  const { title, line } = finishWording(outcome, isOnboarding)

  useEffect(() => {
    if (leadsToPremium) void dispatch(getBundleForUser())
  }, [dispatch, leadsToPremium])

  async function claimAndClose() {
    const same = sameUser()
    await dispatch(claimDataTask())
    if (same()) await dispatch(getPolicyAuths())
    if (same()) await dispatch(getTasks())
    if (same()) await dispatch(getCurrentUser())
    if (stack.isFocused()) closeFlow(stack)
  }

  function finish() {
    if (!isOnboarding) return claimAndClose()
    return leadsToPremium ? goForward() : dispatch(completeOnboarding({ fromGaming }))
  }

  return (
    <SuccessPage
      title={title}
      message={
        <>
          {!!line && <CustomText style={outcome === 'private' && MEDIUM}>{`${line}\n`}</CustomText>}
          <CustomText>View and update your settings anytime in the sidebar.</CustomText>
        </>
      }
      background={outcome === 'sharing' ? 'confetti' : 'surface'}
      celebration={outcome === 'sharing' ? 'once' : 'none'}
      footer={<FormButton isPrimary title={leadsToPremium ? 'Continue' : 'Finish'} onPress={press(finish)} />}
    />
  )
}
