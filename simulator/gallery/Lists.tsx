import { NavigationContainer } from '@react-navigation/native'
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { WeekList } from '../../src/components/lists/WeekList'
import { WeekRow } from '../../src/components/lists/WeekRow'
import { usePaging } from '../../src/hooks/usePaging'
import { theme } from '../../src/theme/theme'
import { calendarWeekRow, rewardedWeeks } from '../../src/utils/calendarWeeks'
import { addDays } from '../../src/utils/dates'
import { Shelf } from './Shelf'

const NEWEST = '2025-03-02'

export function Lists() {
  return (
    <>
      <Shelf title="WeekRow">
        <View style={styles.surface}>
          <WeekRow source="retailer" week={calendarWeekRow(NEWEST, true, 'MM/DD/YYYY')} points={25} />
          <WeekRow source="health" week={calendarWeekRow(NEWEST)} points={10} />
          <WeekRow source="health" week={calendarWeekRow(NEWEST, false)} points={10} />
        </View>
      </Shelf>
      <Shelf title="WeekList, PagedList">
        <View style={styles.list}>
          <NavigationContainer documentTitle={{ enabled: false }}>
            <InboxWeeks />
          </NavigationContainer>
        </View>
      </Shelf>
    </>
  )
}

/** Twelve weeks, two to a page. Page 2 fails the first time it is requested. */
function InboxWeeks() {
  const fetchPage = useMemo(() => {
    let hasFailed = false
    return async (page: number) => {
      if (page === 2 && !hasFailed) {
        hasFailed = true
        throw new Error('Example failure')
      }
      return page > 6 ? [] : [0, 7].map((days) => ({ createdAt: addDays(NEWEST, 14 * (1 - page) - days) }))
    }
  }, [])
  const paging = usePaging(fetchPage)
  return <WeekList source="inbox" weeks={rewardedWeeks(paging.rows)} paging={paging} points={50} />
}

const styles = StyleSheet.create({
  surface: { backgroundColor: theme.colors.BG_SURFACE },
  list: { height: 240, marginHorizontal: -20 },
})
