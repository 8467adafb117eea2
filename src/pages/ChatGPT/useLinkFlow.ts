import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { analytics } from '../../analytics/analytics'
import { useHoldLinksDuring } from '../../hooks/useHoldLinks'
import {
  getLinkedChatGPTAccounts,
  giveUpChatGPTSignIn,
  linkChatGPTAccount,
} from '../../store/chatGPT/chatGPTOperations'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import { useAmount, useAppDispatch, useAppSelector } from '../../store/hooks'
import { isOutcomeOpen } from '../../store/sendOnce'
import { offerOf } from './linkFlowRules'

/** The store's accounts, what a link earns, and the link itself with the page that follows it. */
export function useLinkFlow() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const { linked, isLinking, isEligibleForFirstTimeLinkingBonus: isEligible } = useAppSelector((state) => state.chatGPT)
  const offer = offerOf(useAmount('chatgpt_linking_incentive'), useAmount('chatgpt_weekly'), isEligible)

  const isWaiting = useRef(false)
  useEffect(() => () => void (isWaiting.current && giveUpChatGPTSignIn()), [])

  const [link] = useHoldLinksDuring(async (eventProperties?: { cohort: string }) => {
    isWaiting.current = true
    const outcome = await dispatch(linkChatGPTAccount())
    isWaiting.current = false
    if (linkChatGPTAccount.fulfilled.match(outcome)) {
      const account = outcome.payload
      analytics.trackWithProperties('[ChatGPT] Account Link Success', {
        email: account.email,
        isFirstAccount: isEligible,
        ...eventProperties,
      })
      if (navigation.isFocused()) navigation.navigate('ChatGPTLinkingSuccess', { account })
      // No success page follows, whose fetch would end the offer of the bonus.
      else void dispatch(getLinkedChatGPTAccounts())
    } else if (!wasSkipped(outcome.error) && !isOutcomeOpen(outcome.error)) {
      const { errorType, errorMessage } = outcome.payload ?? {}
      analytics.trackWithProperties('[ChatGPT] Account Link Failed', { errorType, errorMessage, ...eventProperties })
      if (errorType === 'userCancelled') return
      navigation.navigate('ChatGPTLinkingProgress', { error: errorMessage || 'Failed to link account' })
    }
  })

  return { linked, isLinking, isEligible, ...offer, link }
}
