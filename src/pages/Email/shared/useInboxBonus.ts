import { useLoad } from '../../../hooks/useLoad'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { firstLinkIncentive } from '../../../store/emailAccounts/emailAccountsRules'
import { useAppSelector, useHasRead } from '../../../store/hooks'

/** The bonus for linking an inbox now. 0 until the inboxes have been read. */
export function useInboxBonus() {
  const isRead = useHasRead(getLinkedEmailAccounts)
  useLoad(getLinkedEmailAccounts, { enabled: !isRead })
  return useAppSelector((state) => firstLinkIncentive(state.emailAccounts, isRead))
}
