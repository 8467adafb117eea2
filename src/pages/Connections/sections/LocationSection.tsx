import locationTile from '../../../assets/MoreEarnings/LocationTile.png'
import { MarkedText } from '../../../components/text/MarkedText'
import { nav } from '../../../hooks/navigation'
import { useLocationUpdate } from '../../../hooks/useLocationUpdate'
import { useAppSelector } from '../../../store/hooks'
import { hasRefusedLocation } from '../../../store/location/locationRules'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { FixSource, trackFix } from '../shared/repairs'
import { SourceSection } from './SourceSection'
import { useFixPrompt } from './useFixPrompt'

export function LocationSection() {
  const [isPermitted, hasActivated] = useLocationUpdate()
  const hasRefused = useAppSelector(hasRefusedLocation)
  const status = !hasActivated ? 'UNLINKED' : isPermitted && !hasRefused ? 'LINKED' : 'ERROR'
  const subtitles = { ERROR: useFixPrompt(), LINKED: 'Connected', UNLINKED: <MarkedText text="Up to [1K PTS/month]" /> }

  function open() {
    if (status === 'ERROR') trackFix(FixSource.SECTION_ROW, 'location')
    nav.navigate(hasActivated ? 'LocationRewardsStatus' : 'LocationRewards')
  }

  return (
    <SourceSection
      title="Location"
      subtitle="Earn up to 1,000 PTS/month for sharing location data and viewing location-based offers"
    >
      <AccountsPageConnectionItem
        status={status}
        title="Location Rewards"
        subtitle={subtitles[status]}
        icon={locationTile}
        onPress={open}
      />
    </SourceSection>
  )
}
