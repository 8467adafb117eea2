import { useMemo } from 'react'
import { useFeaturedGameRecommendedExperiment } from '../../hooks/experiments/useFeaturedGameRecommendedExperiment'
import { displayGameOf } from '../../store/featuredGame/featuredGameRules'
import { useAppSelector } from '../../store/hooks'

/** The game of the featured slot, if there is one. */
export function useDisplayGame() {
  const weeklyPick = useAppSelector((state) => state.featuredGame.featuredGame)
  const games = useAppSelector((state) => state.offers.games)
  const isRecommended = useFeaturedGameRecommendedExperiment().isFeaturedGameRecommendedExperimentEnabled
  return useMemo(() => displayGameOf(weeklyPick, games, isRecommended), [weeklyPick, games, isRecommended])
}
