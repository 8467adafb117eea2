import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { useAppDispatch } from '../../../store/hooks'

/** Receipt scanning and the linked retailers. It draws nothing yet, but the deck learns of broken inboxes from its fetch. */
export function ReceiptSection(_props: { hideTitle?: boolean; showAllLinkedRetailers?: boolean }) {
  const dispatch = useAppDispatch()
  useFocusEffect(useCallback(() => void dispatch(getLinkedEmailAccounts()), [dispatch]))
  return null
}
