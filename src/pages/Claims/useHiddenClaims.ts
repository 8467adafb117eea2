import { useEffect, useMemo, useState } from 'react'
import { onReturnToApp } from '../../hooks/appStateEffects'
import { useAppSelector } from '../../store/hooks'
import { claimIdOfTask } from './createClaims'
import { stillHidden, type HiddenClaim } from './deckRules'

/** The hidden cards. They reappear after a day, or at the next app start. */
export function useHiddenClaims() {
  const [hidden, setHidden] = useState<HiddenClaim[]>([])
  useEffect(() => onReturnToApp(() => setHidden(stillHidden)), [])

  // From its claim on, the store decides whether a task shows: a survey whose claim is refused must come back.
  const claimedIds = useAppSelector((state) => state.task.claimedIds)
  const isClaimed = ({ id }: HiddenClaim) => claimedIds.some((taskId) => claimIdOfTask(taskId) === id)
  if (hidden.some(isClaimed)) setHidden(hidden.filter((entry) => !isClaimed(entry)))

  return {
    hiddenClaims: useMemo(() => new Set(hidden.map(({ id }) => id)), [hidden]),
    addHiddenClaim: (id: string) => setHidden((last) => [...stillHidden(last), { id, hiddenAt: Date.now() }]),
  }
}
