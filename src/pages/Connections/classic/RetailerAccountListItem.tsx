import { memo, type ReactNode } from 'react'
import type { ViewStyle } from 'react-native'
import type { BadgeStatus } from '../../../components/icons/StatusBadge'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { NowText } from '../../../components/text/NowText'
import { nav } from '../../../hooks/navigation'
import { useOpenLinkStart } from '../../../hooks/retailers/useOpenLinkStart'
import { useAmount, useAppSelector } from '../../../store/hooks'
import type { RetailerLinkStatus } from '../../../store/linkedAccount/linkedRetailer'
import { roverRetailersOf, servedRecordOf } from '../../../store/linkedAccount/servingPartner'
import { os } from '../../../utils/platform'
import { weeklyText } from '../../../utils/points'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { bonusPrefix } from '../retailerRows'
import { FixSource, trackFix } from '../shared/repairs'
import { CLASSIC_ICON_SIZE, ClassicRow, Detail, GREY_ARROW, grounds, ORANGE_ARROW } from './ClassicRow'
import { getSyncText } from './getSyncText'

const LOOKS: Record<RetailerLinkStatus, { ground: ViewStyle; badge?: BadgeStatus; arrow?: ReactNode }> = {
  LINKED: { ground: grounds.LINKED, badge: 'check', arrow: GREY_ARROW },
  ERROR: { ground: grounds.ERROR, badge: 'error', arrow: ORANGE_ARROW },
  LINKING: { ground: grounds.ERROR },
  LOADING: { ground: grounds.UNLINKED, arrow: GREY_ARROW },
  UNLINKED: { ground: grounds.UNLINKED, arrow: GREY_ARROW },
}

export const RetailerAccountListItem = memo(function RetailerAccountListItem({ retailerId }: { retailerId: string }) {
  const { status = 'UNLINKED', lastRefreshDate } = useAppSelector((state) => servedRecordOf(state, retailerId)) ?? {}
  const isRover = useAppSelector((state) => roverRetailersOf(state).includes(retailerId))
  const bonus = useAppSelector((state) => bonusPrefix(state, retailerId))
  const weekly = useAmount('retailer_weekly')
  const link = useOpenLinkStart(retailerId)
  // A stored record may hold a status that this version does not know.
  const { ground, badge, arrow } = LOOKS[status] ?? LOOKS.UNLINKED

  function open() {
    if (status === 'LINKED' || status === 'LOADING') {
      return nav.navigate('NewLinkedMerchantAccount', {
        screen: 'SyncHistory',
        params: { retailer: retailerId, status },
      })
    }
    if (status === 'ERROR') trackFix(FixSource.CLASSIC_ROW, 'retailer', { retailer_id: retailerId })
    link()
  }

  return (
    <ClassicRow
      title={RETAILER_NAME[retailerId] ?? ''}
      icon={<RetailerLogo retailer={retailerId} size={CLASSIC_ICON_SIZE} badge={badge} />}
      right={arrow}
      style={ground}
      onPress={open}
    >
      {status === 'LINKED' ? (
        os === 'ios' && <Detail tone="dimmed" text={<NowText rule={() => getSyncText(lastRefreshDate, isRover)} />} />
      ) : status === 'ERROR' ? (
        <Detail tone="error" text="Error, please fix" />
      ) : (
        <Detail tone="offer" text={`${bonus}${weeklyText(weekly)}`} />
      )}
    </ClassicRow>
  )
})
