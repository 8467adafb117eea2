import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { useAppDispatch } from '../../../store/hooks'

/**
 * Receipt scanning and the linked retailers. It renders nothing yet, but its fetch tells the deck about broken inboxes.
 */
export function ReceiptSection(_props: { hideTitle?: boolean; showAllLinkedRetailers?: boolean }) {
  const dispatch = useAppDispatch()
  useFocusEffect(useCallback(() => void dispatch(getLinkedEmailAccounts()), [dispatch]))
  return null
}
