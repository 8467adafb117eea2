import { useCallback } from 'react'
import { analytics } from '../../../analytics/analytics'
import { ReadView } from '../../../components/feedback/ReadView'
import { goTo, useStack, type Destination } from '../../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import {
  getIsAppleHealthLocallyLinked,
  getIsGoogleFitLocallyLinked,
} from '../../../store/health/healthAccessOperations'
import { getHealthSources } from '../../../store/health/healthOperations'
import { isLinkedOnServer } from '../../../store/health/healthRules'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { os } from '../../../utils/platform'
import { ActivatedCard, EarningCard } from './EarningCard'

const TITLE = 'Health Rewards'
const CLICKED = 'Health Rewards Task Item Clicked'

const PLATFORMS = {
  ios: {
    checkLink: getIsAppleHealthLocallyLinked,
    linkedFlag: 'appleHealthkitLocallyLinked' as const,
    errorType: 'apple_health_error',
    start: ['AppleHealth'] satisfies Destination,
    details: ['AppleHealth', { screen: 'AppleHealthAccountDetails' }] satisfies Destination,
  },
  android: {
    checkLink: getIsGoogleFitLocallyLinked,
    linkedFlag: 'googleFitLocallyLinked' as const,
    errorType: 'google_fit_error',
    start: ['GoogleFit'] satisfies Destination,
    details: ['GoogleFit', { screen: 'GoogleFitAccountDetails' }] satisfies Destination,
  },
}

/** Its page fetches the sources with `useFreshHealthSources`. */
export function HealthRewardsTaskItem() {
  const platform = PLATFORMS[os]
  const dispatch = useAppDispatch()
  const navigation = useStack()
  const weekly = useAppSelector((state) => state.pointsSystem.pointsSystemMap.healthkit_weekly ?? 0)
  const isLocallyLinked = useAppSelector((state) => state.health[platform.linkedFlag])
  const sources = useAppSelector((state) => state.health.sources)

  useAppStateAwareFocusEffect(
    useCallback(() => {
      dispatch(platform.checkLink())
    }, [dispatch, platform]),
  )

  function activate() {
    analytics.trackWithProperties(CLICKED, { hasActiveHealthRewardsConnection: false })
    goTo(navigation, platform.start)
  }

  function openDetails() {
    if (!isLocallyLinked) {
      const error = { source: 'health_task_item', error_type: platform.errorType }
      analytics.trackWithProperties('[Error flows] fix error clicked', error)
    }
    analytics.trackWithProperties(CLICKED, { hasActiveHealthRewardsConnection: true, isLocallyLinked })
    goTo(navigation, platform.details)
  }

  if (isLinkedOnServer(sources)) return <ActivatedCard title={TITLE} works={isLocallyLinked} onPress={openDetails} />
  return (
    <ReadView read={getHealthSources} what="your health data" isKnown={sources.length > 0}>
      <EarningCard
        earnings="100"
        earningsType="PTS"
        description={TITLE}
        details={`100 pts + ${weekly} pts/week`}
        buttonText="Activate"
        onPress={activate}
      />
    </ReadView>
  )
}
