import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { MessagePage } from '../../components/layout/MessagePage'
import { SmallPrint } from '../../components/text/SmallPrint'
import { NotificationScene } from './components/NotificationScene'
import { useAnswerStep } from './useAnswerStep'

const DISCLAIMER =
  'By pressing “Agree”, I agree to receive marketing texts from Zuvi. Message frequency varies. Message & data rates may apply. Reply STOP to unsubscribe at any time.'

export function OnboardingSmsMarketing() {
  const { press, save, goForward } = useAnswerStep()

  const answer = press(async (agrees: boolean) => {
    if (!(await save({ hasEnabledSmsNotifications: agrees }))) return
    analytics.track(`[Onboarding] SMS Marketing - ${agrees ? 'Agree & Continue' : 'Skip'} Clicked`)
    await goForward()
  })

  return (
    <MessagePage
      fade={250}
      picture={<IconTile name="gift-outline" />}
      title="Receive unique earnings via SMS"
      footer={
        <>
          <SmallPrint>{DISCLAIMER}</SmallPrint>
          <FormButton isPrimary title="Agree & Continue" onPress={() => answer(true)} />
          <FormButton title="Skip" onPress={() => answer(false)} />
        </>
      }
    >
      <NotificationScene message="A new way to earn, just for you" />
    </MessagePage>
  )
}
