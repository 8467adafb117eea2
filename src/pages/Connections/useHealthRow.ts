import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { analytics } from '../../analytics/analytics'
import { nav } from '../../hooks/navigation'
import { healthPlatform, healthStatusOf } from '../../store/health/healthPlatforms'
import { FIRST_LINK_POINTS, isFirstLink } from '../../store/health/healthRules'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { weeklyText } from '../../utils/points'

/** What the health rows of both layouts share. Checks the link at each focus. */
export function useHealthRow(weeklyPoints: number | undefined) {
  const dispatch = useAppDispatch()
  const { type, name, eventFamily, checkLocalLink } = healthPlatform()
  const status = useAppSelector(healthStatusOf)
  const isKnown = useAppSelector((state) => state.health.sources.length > 0)
  const paysBonus = useAppSelector((state) => isFirstLink(state.health.sources, type))

  useFocusEffect(
    useCallback(() => {
      void dispatch(checkLocalLink())
    }, [dispatch, checkLocalLink]),
  )

  const details = {
    ERROR: 'Error, please fix',
    LINKED: 'Automatically synced today',
    UNLINKED: `${paysBonus ? `${FIRST_LINK_POINTS} pts + ` : ''}${weeklyText(weeklyPoints)}`,
  }
  return {
    title: name,
    status,
    /** The sources are known from an earlier start. */
    isKnown,
    detail: details[status],
    trackDetails: () =>
      analytics.trackWithProperties(`${eventFamily} Accounts Page Navigate to Details`, {
        needsRelink: status === 'ERROR',
      }),
    startLink() {
      analytics.track(`${eventFamily} Accounts Page Item clicked`)
      nav.navigate(type)
    },
  } as const
}
