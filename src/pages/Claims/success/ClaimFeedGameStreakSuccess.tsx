import { useEffect } from 'react'
import { useGamingWeeklyStreakExperiment } from '../../../hooks/experiments/useGamingWeeklyStreakExperiment'
import { fresh } from '../../../store/freshFetch'
import { useAppDispatch, useAppSelector, useHasRead } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { GamingWeeklyCounter } from '../../Offers/shared/GamingWeeklyCounter'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { CardDivider, CardHeadingText, CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { WallTiles } from './components/WallTiles'
import { withClaimedTask } from './withClaimedTask'

/** After the bonus of a weekly gaming streak. */
export const ClaimFeedGameStreakSuccess = withClaimedTask(function GameStreakSuccess({ task }) {
  const dispatch = useAppDispatch()
  const { weekStreak, activeThisWeek } = useAppSelector((state) => state.offers.streaks.weekly)
  const isStreakKnown = useHasRead(getOffers)
  const { experimentValue } = useGamingWeeklyStreakExperiment()

  // The offers, and the streak with them, may have been read before the goal that earned the bonus.
  useEffect(() => void dispatch(fresh(getOffers())), [dispatch])

  return (
    <ClaimSuccessFrame picture="bolt" title={`${task.description} !`} sentence={['You earned ', task.amount, '.']}>
      {isStreakKnown && (
        <>
          <CardHeadingText>Next Up: Week {weekStreak + 1}</CardHeadingText>
          <CardText>Complete a goal next week to maintain.</CardText>
          <GamingWeeklyCounter streak={weekStreak} cohortValue={experimentValue} activeThisWeek={activeThisWeek} />
          <CardDivider />
        </>
      )}
      <CardText>Want to keep your streak? Check out more games!</CardText>
      <NativeOffersTaskItem type="games" showViewAllButton={false} maxItemCap={2} />
      <WallTiles />
    </ClaimSuccessFrame>
  )
})
