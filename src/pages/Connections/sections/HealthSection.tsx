import appleHealthInError from '../../../assets/Health/AppleHealthIconErrorBg.png'
import appleHealth from '../../../assets/Health/AppleHealthIconStripped.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import googleFitInError from '../../../assets/Health/GoogleFitIconErrorBg.png'
import { ReadView } from '../../../components/feedback/ReadView'
import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'
import { goTo, nav } from '../../../hooks/navigation'
import { getHealthSources } from '../../../store/health/healthOperations'
import { healthPlatform, healthWeeklyPointsOf } from '../../../store/health/healthPlatforms'
import { useAmount, useAppDispatch, useAppSelector } from '../../../store/hooks'
import { os } from '../../../utils/platform'
import { weeklyText } from '../../../utils/points'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { HighlightedSubtitle } from '../components/HighlightedSubtitle'
import { manageHealth } from '../management/openManagement'
import { FixSource, trackFix } from '../shared/repairs'
import { useHealthRow } from '../useHealthRow'
import { SourceSection } from './SourceSection'

const LOOKS = {
  ios: { icon: appleHealth, scale: 0.77, imageInError: appleHealthInError },
  android: { icon: googleFit, scale: 1.1, imageInError: googleFitInError },
}

export function HealthSection() {
  const dispatch = useAppDispatch()
  const { title, status, isKnown, detail, trackDetails, startLink } = useHealthRow(
    useAppSelector((state) => healthWeeklyPointsOf(state)),
  )
  const promisedPoints = useAmount('healthkit_weekly')
  const isOffered = useIsHealthOffered()
  const { accountType, detailsRoute } = healthPlatform()
  const { icon, scale, imageInError } = LOOKS[os]

  function open() {
    if (status === 'ERROR') {
      trackFix(FixSource.SECTION_ROW, accountType)
      return dispatch(manageHealth(imageInError, `card_link_settings_${accountType}`))
    }
    trackDetails()
    if (status === 'LINKED') goTo(nav, detailsRoute)
    else startLink()
  }

  if (!isOffered) return null
  return (
    <SourceSection title="Health" subtitle={`Earn ${weeklyText(promisedPoints)} by syncing your health metrics`}>
      <ReadView read={getHealthSources} what="your health data" isKnown={isKnown}>
        <AccountsPageConnectionItem
          status={status}
          title={title}
          subtitle={status === 'UNLINKED' ? <HighlightedSubtitle text={detail} /> : detail}
          icon={icon}
          iconScaleOverride={scale}
          onPress={open}
        />
      </ReadView>
    </SourceSection>
  )
}
