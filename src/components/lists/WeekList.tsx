import { StyleSheet, View } from 'react-native'
import type { Paging } from '../../hooks/usePaging'
import type { CalendarWeekRow } from '../../utils/calendarWeeks'
import { GradientFader } from '../gradients/GradientFader'
import { PagedList } from './PagedList'
import { WeekRow, type WeekRowProps } from './WeekRow'

const FADE_HEIGHT = 50
const FADE_END = { x: 0.5, y: 0.99 }

type Props = Omit<WeekRowProps, 'week'> & { weeks: CalendarWeekRow[]; paging: Paging }

/** The weeks of a linked source. Fills the rest of its page from edge to edge, and scrolls on its own. */
export function WeekList({ weeks, paging, source, points }: Props) {
  // While there are weeks to show, a failed request is repeated without a message.
  const status = paging.status === 'failed' && weeks.length > 0 ? 'loaded' : paging.status
  return (
    <View style={styles.frame}>
      <PagedList
        testID="week-list"
        data={weeks}
        paging={{ ...paging, status }}
        what="your history"
        // An inbox's page of jobs may cover a single week.
        loadsUntilFull={source === 'inbox'}
        // A retailer can have two rows for one week.
        keyExtractor={({ date }, index) => `${date}-${index}`}
        renderItem={({ item }) => <WeekRow week={item} source={source} points={points} />}
        contentContainerStyle={styles.content}
      />
      <GradientFader height={FADE_HEIGHT} gradientEnd={FADE_END} />
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 }, content: { paddingHorizontal: 16, paddingBottom: FADE_HEIGHT } })
