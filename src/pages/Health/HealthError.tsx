import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { MessagePage } from '../../components/layout/MessagePage'
import { TitleBar } from '../../components/layout/TitleBar'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import {
  APPLE_HEALTH,
  GOOGLE_FIT,
  isHealthConsentRefused,
  type PlatformProps,
} from '../../store/health/healthPlatforms'
import { useAppSelector } from '../../store/hooks'
import { useLinkRetest } from './useHealthLink'

export const AppleHealthError = () => <AccessError platform={APPLE_HEALTH} />
export const GoogleFitError = () => <AccessError platform={GOOGLE_FIT} />

function AccessError({ platform }: PlatformProps) {
  const { type, name, eventFamily } = platform
  const stack = useStack()
  const press = useOnePress()
  // The user can leave without waiting for a slow link.
  const pressExit = useOnePress()
  const { optInFlow } = useParams<`${typeof type}Error`>()
  const isConsentRefused = useAppSelector(isHealthConsentRefused)
  const { retest, isLinking } = useLinkRetest(platform, optInFlow)

  async function checkAccess() {
    analytics.track(`${eventFamily} Error page Check ${name} Access`)
    // iOS prompts only once; after that, access is granted in the Health app. Google Fit prompts again, and a refused
    // consent is asked for first.
    if (type === 'AppleHealth' && !isConsentRefused) stack.navigate('AppleHealthErrorStepOne', { optInFlow })
    else await retest()
  }

  function postpone() {
    analytics.track(`${eventFamily} Error page Fix Later`)
    closeFlow(stack)
  }

  return (
    <MessagePage
      header={!optInFlow && <TitleBar onBack={stack.goBack} />}
      picture="exclaim"
      title={`Double check ${name} Access`}
      message={
        optInFlow
          ? `We're not sure you successfully linked ${name} Access. Try again to be safe!`
          : `Check your ${name} Access settings to fix issue.`
      }
      footer={
        <>
          <FormButton isPrimary title={`Check ${name} Access`} loading={isLinking} onPress={press(checkAccess)} />
          {optInFlow && <FormButton title="I'll Do This Later" onPress={pressExit(postpone)} />}
        </>
      }
    />
  )
}
