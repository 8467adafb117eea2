import { useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { UnlinkQuestion } from '../../components/layout/UnlinkQuestion'
import { useParams, useStack, whenInFront } from '../../hooks/navigation'
import { getLinkedChatGPTAccounts, unlinkChatGPTAccount } from '../../store/chatGPT/chatGPTOperations'
import { useAppDispatch } from '../../store/hooks'
import { isOutcomeOpen } from '../../store/sendOnce'
import { sameUser } from '../../utils/sameUser'
import { refreshAccounts } from './refreshAccounts'

export function UnlinkChatGPTAccount() {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const { item } = useParams<'UnlinkChatGPTAccount'>()
  const [isUnlinking, setUnlinking] = useState(false)

  // The list does not fetch on focus, and this page can also be left by the system's back.
  useEffect(() => {
    const same = sameUser()
    return () => void (same() && dispatch(getLinkedChatGPTAccounts()))
  }, [dispatch])

  async function onDeletePress() {
    setUnlinking(true)
    const outcome = await dispatch(unlinkChatGPTAccount(item))
    // The root modal reports a failure.
    if (unlinkChatGPTAccount.rejected.match(outcome)) {
      setUnlinking(false)
      // It asks the user to check the accounts.
      if (isOutcomeOpen(outcome.error)) whenInFront(stack, stack.goBack)
      return
    }
    analytics.trackWithProperties('[ChatGPT] Account Unlinked', {
      email: item.email,
      chatgptUserId: item.chatgptUserId,
    })
    await dispatch(refreshAccounts())
    whenInFront(stack, stack.goBack)
  }

  return (
    <UnlinkQuestion
      subject="your account"
      rewards="ChatGPT rewards"
      message="When you unlink your ChatGPT account, you will no longer earn rewards for your ChatGPT conversations and usage."
      unlinkTitle="Yes, unlink ChatGPT account"
      isBusy={isUnlinking}
      onKeep={stack.goBack}
      onUnlink={onDeletePress}
    />
  )
}
