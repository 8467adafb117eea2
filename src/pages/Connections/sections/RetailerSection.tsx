import { memo } from 'react'
import { shallowEqual } from 'react-redux'
import { RETAILER_LOGOS } from '../../../components/pictures/retailerLogos'
import { NowText } from '../../../components/text/NowText'
import { useDoorDashPoints } from '../../../hooks/experiments/useDoordashLinkPointsExperiment'
import { nav } from '../../../hooks/navigation'
import { useRetailerErrorNavigation } from '../../../hooks/retailers/useRetailerErrorNavigation'
import { useRetailerKeys } from '../../../hooks/retailers/useRetailerKeys'
import { useAmount, useAppDispatch, useAppSelector } from '../../../store/hooks'
import { servedRecordOf, servedStatusOf } from '../../../store/linkedAccount/servingPartner'
import { weeklyText } from '../../../utils/points'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { HighlightedSubtitle } from '../components/HighlightedSubtitle'
import { manageRetailer } from '../management/openManagement'
import { bonusPrefix, sortByStatus } from '../retailerRows'
import { FixSource, trackFix } from '../shared/repairs'
import { getSyncText } from './getSyncText'
import { LinkableRow } from './LinkableRow'
import { SourceSection } from './SourceSection'
import { useFixPrompt } from './useFixPrompt'

const source = RetailerLinkSource.CARD_LINK_SETTINGS_RETAILER_LIST

export function RetailerSection() {
  const keys = useRetailerKeys()
  const statuses = useAppSelector(
    (state) => Object.fromEntries(keys.map((key) => [key, servedStatusOf(state, key)])),
    shallowEqual,
  )
  return (
    <SourceSection title="Receipts" subtitle="Earn 5 PTS/week for each retailer by syncing your receipts">
      {sortByStatus(keys, (key) => statuses[key]).map((key) => (
        <RetailerCard key={key} retailerId={key} />
      ))}
    </SourceSection>
  )
}

const RetailerCard = memo(function RetailerCard({ retailerId }: { retailerId: string }) {
  const dispatch = useAppDispatch()
  const record = useAppSelector((state) => servedRecordOf(state, retailerId))
  const bonus = useAppSelector((state) => bonusPrefix(state, retailerId))
  const weekly = useAmount('retailer_weekly')
  const special = useDoorDashPoints(retailerId)
  const fixPrompt = useFixPrompt()
  const { handleNavigation: relink } = useRetailerErrorNavigation({ retailerId, source })

  const offer = `${bonus || 'Earn '}${weeklyText(special ?? weekly)}`
  const row = { title: RETAILER_NAME[retailerId] ?? '', icon: RETAILER_LOGOS[retailerId], iconScaleOverride: 1.1 }

  const link = () =>
    nav.navigate('NewLinkedMerchantAccount', { screen: 'LinkAccountStartNew', params: { retailerId, source } })
  const openHistory = () =>
    nav.navigate('NewLinkedMerchantAccount', {
      screen: 'SyncHistory',
      params: { retailer: retailerId, status: 'LINKED' },
    })

  function fix() {
    trackFix(FixSource.SECTION_ROW, 'retailer', { retailer_id: retailerId })
    dispatch(manageRetailer(retailerId, 'card_link_settings_retailer', relink))
  }

  switch (record?.status) {
    case 'LINKED':
      return (
        <AccountsPageConnectionItem
          {...row}
          status="LINKED"
          subtitle={<NowText rule={() => getSyncText(record.lastSyncedAt)} />}
          onPress={openHistory}
        />
      )
    case 'ERROR':
      return <AccountsPageConnectionItem {...row} status="ERROR" subtitle={fixPrompt} onPress={fix} />
    case 'LOADING':
      return (
        <AccountsPageConnectionItem
          {...row}
          status="UNLINKED"
          subtitle={<HighlightedSubtitle text={offer} />}
          onPress={fix}
        />
      )
    default:
      return <LinkableRow {...row} offer={offer} onPress={link} />
  }
})
