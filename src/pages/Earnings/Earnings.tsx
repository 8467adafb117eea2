import { useNavigation } from '@react-navigation/native'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../../components/buttons/BackButton'
import { LoadFailure } from '../../components/feedback/LoadFailure'
import { Page } from '../../components/layout/Page'
import { Refresh } from '../../components/feedback/Refresh'
import { Spinner } from '../../components/feedback/Spinner'
import { TitleBar } from '../../components/layout/TitleBar'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { inBrowser } from '../../utils/platform'
import { LoadingToast } from '../Connections/shared/LoadingToast'
import type { ActivityItem } from './activityRules'
import { ActivityListItem } from './components/ActivityListItem'
import { EarningsSummary } from './components/EarningsSummary'
import { ListSection, ROW_GAP } from './shared/ListSection'
import { useEarningsData } from './useEarningsData'

const BACK_REACH = { top: 20, bottom: 20, left: 25, right: 25 }

const keyOf = (task: ActivityItem, place: number) => String(task.id ?? `place-${place}`)

const drawRow = ({ item }: { item: ActivityItem }) => (
  <View style={styles.row}>
    <ActivityListItem task={item} />
  </View>
)

export function Earnings() {
  const navigation = useNavigation()
  const press = useOnePress()
  const insets = useSafeAreaInsets()
  const { rows, loading, retry, onRefresh, onScroll, onEndReached } = useEarningsData()
  const back = <BackButton hitSlop={BACK_REACH} onPress={press(() => navigation.navigate('Home'))} />

  return (
    <Page header={<TitleBar title="Earnings" left={back} />} scroll={false} edges={['top']} contentStyle={styles.page}>
      <FlatList
        testID="earnings-list"
        data={rows}
        keyExtractor={keyOf}
        renderItem={drawRow}
        ListHeaderComponent={
          <>
            <EarningsSummary />
            {rows.length > 0 && <ListSection title="Claimed Points" />}
          </>
        }
        ListFooterComponent={
          <>
            {loading === 'more' && <Spinner size="large" style={styles.footer} />}
            {retry && (
              <LoadFailure message="We couldn't load your claimed points." onRetry={retry} style={styles.footer} />
            )}
          </>
        }
        refreshControl={<Refresh refreshing={loading === 'pull'} onRefresh={onRefresh} />}
        onScroll={onScroll}
        onMomentumScrollBegin={onScroll}
        onEndReached={onEndReached}
        onEndReachedThreshold={0.2}
        initialNumToRender={10}
        maxToRenderPerBatch={5}
        updateCellsBatchingPeriod={50}
        windowSize={5}
        removeClippedSubviews={!inBrowser}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.list, { paddingBottom: SPACER_4 + insets.bottom }]}
      />
      {loading && <LoadingToast />}
    </Page>
  )
}

const { SPACER_1, SPACER_4, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: 0 },
  list: { paddingHorizontal: SPACER_4, paddingTop: SPACER_1 },
  row: { paddingTop: ROW_GAP },
  footer: { marginTop: SPACER_6 },
})
