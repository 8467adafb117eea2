import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useAppSelector } from '../../store/hooks'
import { getFeeDataForBank } from './bankFeeRules'

/** The bank that the page was opened for. Closes the flow when a refresh has dropped it. */
export function useBank() {
  const stack = useStack()
  const { plaidItemId } = useParams<'BankFeeList' | 'BankFeeHowItWorks'>()
  const bank = useAppSelector(({ bankFees }) => getFeeDataForBank(bankFees, plaidItemId))
  const isGone = !bank
  useFocusEffect(
    useCallback(() => {
      if (isGone) closeFlow(stack)
    }, [isGone, stack]),
  )
  return bank
}
