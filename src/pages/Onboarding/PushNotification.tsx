import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { MessagePage } from '../../components/layout/MessagePage'
import { useNoWayBack } from '../../hooks/useNoWayBack'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { storeADID } from '../../store/auth/deviceOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { enablePush } from '../../store/onboarding/enablePush'
import { NotificationScene } from './components/NotificationScene'

export function PushNotification() {
  useNoWayBack()
  const dispatch = useAppDispatch()
  const isWebToApp = useAppSelector((state) => state.onboarding.isWebToApp)
  const { press, goForward } = useOnboardingStep()

  async function enable() {
    analytics.track('Press Enable Notification')
    await dispatch(enablePush())
    await goForward()
  }

  function skip() {
    analytics.track('Skip Push Notification')
    void dispatch(storeADID())
    return goForward()
  }

  return (
    <MessagePage
      fade={250}
      edges={isWebToApp ? undefined : ['bottom']}
      picture={<IconTile name="gift-outline" />}
      title="Earn more rewards"
      message="Get notified when you have rewards to claim."
      footer={
        <>
          <FormButton isPrimary title="Enable Notifications" onPress={press(enable)} />
          <FormButton title="I'll do this later" onPress={press(skip)} />
        </>
      }
    >
      <NotificationScene message="You have points to claim!" />
    </MessagePage>
  )
}
