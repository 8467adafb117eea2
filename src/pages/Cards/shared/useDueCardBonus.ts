import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { claimDueCardBonus, isCardBonusDue } from '../../../store/linkedAccount/cards/linkCard'

/** Claims the bonus of a card that only a later fetch has found: its answer was lost, or the app was closed. */
export function useDueCardBonus() {
  const dispatch = useAppDispatch()
  const isDue = useAppSelector(isCardBonusDue)
  useEffect(() => {
    if (isDue) void dispatch(claimDueCardBonus())
  }, [dispatch, isDue])
}
