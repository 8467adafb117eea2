import { useCallback } from 'react'
import { analytics } from '../../../analytics/analytics'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { ReadView } from '../../../components/feedback/ReadView'
import { goTo, useStack } from '../../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { getHealthSources } from '../../../store/health/healthOperations'
import { healthPlatform, healthStatusOf } from '../../../store/health/healthPlatforms'
import { FIRST_LINK_POINTS, isFirstLink, isLinkedOnServer } from '../../../store/health/healthRules'
import { useAmount, useAppDispatch, useAppSelector } from '../../../store/hooks'
import { weeklyText } from '../../../utils/points'
import { FixSource, trackFix } from '../../Connections/shared/repairs'
import { ActivatedCard, EarningCard } from './EarningCard'

const TITLE = 'Health Rewards'
const CLICKED = 'Health Rewards Task Item Clicked'

export function HealthRewardsTaskItem() {
  const platform = healthPlatform()
  const dispatch = useAppDispatch()
  const navigation = useStack()
  const weekly = useAmount('healthkit_weekly')
  const isLocallyLinked = useAppSelector((state) => state.health[platform.localFlag])
  const works = useAppSelector((state) => healthStatusOf(state) === 'LINKED')
  const sources = useAppSelector((state) => state.health.sources)
  const paysBonus = isFirstLink(sources, platform.type)

  useAppStateAwareFocusEffect(
    useCallback(() => {
      void dispatch(platform.checkLocalLink())
    }, [dispatch, platform]),
  )

  function activate() {
    analytics.trackWithProperties(CLICKED, { hasActiveHealthRewardsConnection: false })
    goTo(navigation, [platform.type])
  }

  function openDetails() {
    if (!works) trackFix(FixSource.HEALTH_CARD, platform.accountType)
    analytics.trackWithProperties(CLICKED, { hasActiveHealthRewardsConnection: true, isLocallyLinked })
    goTo(navigation, platform.detailsRoute)
  }

  return (
    <ReadView read={getHealthSources} what="your health data" isKnown={sources.length > 0}>
      {isLinkedOnServer(sources) ? (
        <ActivatedCard title={TITLE} works={works} onPress={openDetails} />
      ) : (
        <AmountsView>
          <EarningCard
            earnings={paysBonus ? FIRST_LINK_POINTS : weekly}
            earningsType="PTS"
            description={TITLE}
            details={`${paysBonus ? `${FIRST_LINK_POINTS} pts + ` : ''}${weeklyText(weekly)}`}
            buttonText="Activate"
            onPress={activate}
          />
        </AmountsView>
      )}
    </ReadView>
  )
}
