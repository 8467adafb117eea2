import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { WeekRow } from '../../../components/lists/WeekRow'
import { CustomText } from '../../../components/text/CustomText'
import { useLoad, type Load } from '../../../hooks/useLoad'
import { healthWeeklyPointsOf, type PlatformProps } from '../../../store/health/healthPlatforms'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { getReceiptSyncs } from '../../../store/linkedAccount/linkedAccountOperations'
import { theme } from '../../../theme/theme'
import { calendarWeekRow } from '../../../utils/calendarWeeks'
import { RetailerSyncHistoryList } from '../../Retailers/shared/RetailerSyncHistoryList'

const WEEKS_SHOWN = 5

export function RetailerSyncHistory({ retailer }: { retailer: string }) {
  const load = useLoad(getReceiptSyncs, { argument: { page: 1, retailer } })
  const points = useAmount('retailer_weekly')
  return (
    <RecentRows load={load}>
      {(syncs) => (
        <RetailerSyncHistoryList
          activityFeed={syncs.map(({ dataValues }) => dataValues)}
          retailerWeeklyBonus={points}
        />
      )}
    </RecentRows>
  )
}

export function HealthSyncHistory({ platform }: PlatformProps) {
  const load = useLoad(platform.getWeeklyRewards, { argument: { limit: WEEKS_SHOWN, page: 1 } })
  const points = useAppSelector((state) => healthWeeklyPointsOf(state, platform))
  return (
    <RecentRows load={load}>
      {(tasks) =>
        tasks.map(({ createdAt }, index) => (
          <WeekRow key={index} source="health" week={calendarWeekRow(createdAt)} points={points} />
        ))
      }
    </RecentRows>
  )
}

function RecentRows<Row>({ load, children }: { load: Load<Row[]>; children: (rows: Row[]) => ReactNode }) {
  if (load.data?.length) return children(load.data.slice(0, WEEKS_SHOWN))
  return (
    <LoadView load={load} what="your history" spinnerSize="large">
      <CustomText style={styles.empty}>No sync history available yet</CustomText>
    </LoadView>
  )
}

const styles = StyleSheet.create({
  empty: { ...theme.textStyles.BODY_MD, marginTop: 20, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
