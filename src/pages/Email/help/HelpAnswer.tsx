import type { ComponentProps } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { MessagePage } from '../../../components/layout/MessagePage'
import { TitleBar } from '../../../components/layout/TitleBar'
import { closeFlow, useStack } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'

type Props = ComponentProps<typeof MessagePage> & {
  /** Names the page in the back arrow's event. */
  backEventName: string
}

/** A page behind the problem picker. */
export function HelpAnswer({ backEventName, ...page }: Props) {
  const stack = useStack()
  const back = useTrackedPress()(`[EmailLinking] ${backEventName} page back clicked`, () => stack.goBack())
  return <MessagePage header={<TitleBar onBack={back} />} {...page} />
}

/** The two buttons in which every kind of help ends. `eventName` names the page in their events. */
export function TryAgainOrLater({ eventName }: { eventName: string }) {
  const stack = useStack()
  const press = useTrackedPress()
  // Without parameters, the sign-in page keeps those of a re-link.
  const tryAgain = press(`[EmailLinking] ${eventName} Try Linking Again`, () => stack.navigate('EmailLinkHowItWorks'))
  const later = press(`[EmailLinking] ${eventName} Do it Later`, () => closeFlow(stack))
  return (
    <>
      <FormButton isPrimary title="Try Linking Again" onPress={tryAgain} />
      <FormButton title="I'll Do It Later" onPress={later} />
    </>
  )
}
