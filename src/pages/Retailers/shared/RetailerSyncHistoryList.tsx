import { View } from 'react-native'
import type { ReceiptSync } from '../../../api/records/receipts'
import { WeekRow } from '../../../components/lists/WeekRow'
import { syncWeekOf } from '../sync/syncHistoryRules'

type Props = { activityFeed: ReceiptSync['dataValues'][]; retailerWeeklyBonus: number | undefined }

/** A few weeks of a retailer's sync history, in the given order, for a page that scrolls as a whole. */
export function RetailerSyncHistoryList({ activityFeed, retailerWeeklyBonus }: Props) {
  return (
    <View>
      {activityFeed.map((sync, index) => (
        <WeekRow key={`${sync.week}-${index}`} source="retailer" week={syncWeekOf(sync)} points={retailerWeeklyBonus} />
      ))}
    </View>
  )
}
