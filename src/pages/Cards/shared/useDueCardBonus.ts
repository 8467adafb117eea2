import { useCallback, useEffect } from 'react'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { claimDueCardBonus, isCardBonusDue } from '../../../store/linkedAccount/cards/linkCard'

/**
 * Claims the bonus of a card that only a later fetch has found, and claims again at each visit and return while the
 * server has not answered.
 */
export function useDueCardBonus() {
  const dispatch = useAppDispatch()
  const isDue = useAppSelector(isCardBonusDue)
  const claim = useCallback(() => void dispatch(claimDueCardBonus()), [dispatch])
  useEffect(claim, [claim, isDue])
  useAppStateAwareFocusEffect(claim)
}
