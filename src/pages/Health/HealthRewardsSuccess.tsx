import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { PurpleText } from '../../components/text/PurpleText'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useOnePress } from '../../hooks/useOnePress'
import { APPLE_HEALTH, GOOGLE_FIT, type PlatformProps } from '../../store/health/healthPlatforms'
import { FIRST_LINK_POINTS } from '../../store/health/healthRules'

export const AppleHealthRewardsSuccess = () => <RewardsSuccess platform={APPLE_HEALTH} />
export const GoogleFitRewardsSuccess = () => <RewardsSuccess platform={GOOGLE_FIT} />

function RewardsSuccess({ platform }: PlatformProps) {
  const { name, eventFamily } = platform
  const stack = useStack()
  const press = useOnePress()
  const leave = useLeaveOnBack(() => closeFlow(stack))
  const { firstTimeLink, relinkFlow } = useParams<`${typeof platform.type}RewardsSuccess`>()

  function finish() {
    analytics.trackWithProperties(`${eventFamily} Success Page Done clicked`, { firstTimeLink, relinkFlow })
    leave()
  }

  return (
    <SuccessPage
      picture="check"
      message={
        <CustomText>
          {relinkFlow && `${name} re-linked. `}
          {!relinkFlow && firstTimeLink && (
            <CustomText>
              You got <PurpleText>{FIRST_LINK_POINTS} pts</PurpleText>.{' '}
            </CustomText>
          )}
          Keep {name} connected and open app weekly to keep earning.
        </CustomText>
      }
      footer={<FormButton isPrimary title="Done" onPress={press(finish)} />}
    />
  )
}
