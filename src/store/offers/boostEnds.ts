import type { Store } from '@reduxjs/toolkit'
import { DAY } from '../../utils/time'
import type { RootState } from '../rootReducer'
import { nextBoostEnd } from './boostRules'
import { boostsEnded } from './offersOperations'

const offersIn = ({ offers, featuredGame: { featuredGame } }: RootState) => [
  ...offers.games,
  ...offers.actions,
  ...offers.lockedGames,
  ...(featuredGame ? [featuredGame.game] : []),
]

/** Ends boosts on time, also those of stored games: the server is not asked at that moment. */
export function endBoostsOnTime(store: Store<RootState>) {
  let known = store.getState()
  let timer: ReturnType<typeof setTimeout> | undefined

  function endDueBoosts() {
    clearTimeout(timer)
    const timeLeft = nextBoostEnd(offersIn(store.getState())) - Date.now()
    if (timeLeft <= 0) store.dispatch(boostsEnded())
    else if (timeLeft < Infinity) timer = setTimeout(endDueBoosts, Math.min(timeLeft, DAY))
  }

  store.subscribe(() => {
    const next = store.getState()
    if (next.offers === known.offers && next.featuredGame === known.featuredGame) return
    known = next
    endDueBoosts()
  })
}
