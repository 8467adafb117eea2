import { useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import logo from '../../assets/ChatGPT/ChatGPT.png'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import { MAX_CHATGPT_ACCOUNTS } from '../../store/chatGPT/chatGPTRules'
import { useAppDispatch } from '../../store/hooks'
import { refreshAccounts } from './refreshAccounts'
import { useLinkFlow } from './useLinkFlow'

const LINKED = 'Your ChatGPT account is now linked and will sync automatically.'

export function ChatGPTLinkingSuccess() {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const press = useTrackedPress()
  const { email } = useParams<'ChatGPTLinkingSuccess'>().account
  const { linked, isEligible, bonusLabel } = useLinkFlow()
  // The buttons' fetch ends the offer, not what was earned.
  const [earnedLabel, setEarnedLabel] = useState(bonusLabel)
  if (bonusLabel && !earnedLabel) setEarnedLabel(bonusLabel)
  const totalAccounts = linked.length
  const mayLinkMore = totalAccounts < MAX_CHATGPT_ACCOUNTS
  const close = useLeaveOnBack(() => closeFlow(stack))
  const [pressed, setPressed] = useState<'done' | 'another'>()

  useEffect(() => {
    analytics.trackWithProperties('[ChatGPT] Success Screen Viewed', {
      isEligibleForFirstTimeLinkingBonus: isEligible,
      email,
      totalAccounts,
    })
  }, [isEligible, email, totalAccounts])

  // The system's back skips the buttons' fetch. The pages below would then promise the paid bonus again.
  useEffect(
    () => stack.addListener('beforeRemove', () => isEligible && void dispatch(getLinkedChatGPTAccounts())),
    [stack, dispatch, isEligible],
  )

  async function leave(button: 'done' | 'another') {
    setPressed(button)
    await dispatch(refreshAccounts({ withUser: true }))
    setPressed(undefined)
    if (button === 'done') close()
    else stack.navigate('ChatGPTLinkHowItWorks')
  }

  const done = press('[ChatGPT] Success Done CTA', () => leave('done'), { totalAccounts })
  const another = press('[ChatGPT] Link Another Account CTA', () => leave('another'), {
    currentAccountCount: totalAccounts,
  })
  const earned = earnedLabel ? `\n\nYou earned ${earnedLabel} for connecting your first ChatGPT account!` : ''

  return (
    <SuccessPage
      picture={<Picture source={logo} size={80} />}
      title="Successfully Connected!"
      message={<MarkedText text={LINKED + earned} />}
      footer={
        <>
          {mayLinkMore && (
            <FormButton isPrimary title="Link Another Account" loading={pressed === 'another'} onPress={another} />
          )}
          <FormButton isPrimary={!mayLinkMore} title="Done" loading={pressed === 'done'} onPress={done} />
        </>
      }
    />
  )
}
