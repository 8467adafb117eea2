import { useEffect } from 'react'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { firstLinkIncentive } from '../../../store/emailAccounts/emailAccountsRules'
import { useAppDispatch, useAppSelector, useHasRead } from '../../../store/hooks'

/** The bonus for linking an inbox now. 0 until the inboxes have been read. */
export function useInboxBonus() {
  const dispatch = useAppDispatch()
  const isRead = useHasRead(getLinkedEmailAccounts)
  useEffect(() => {
    if (!isRead) void dispatch(getLinkedEmailAccounts())
  }, [dispatch, isRead])
  return useAppSelector((state) => firstLinkIncentive(state.emailAccounts, isRead))
}
