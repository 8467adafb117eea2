import { useCallback, useContext, useEffect, useRef } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Refresh } from '../../../components/feedback/Refresh'
import { ScrollEdge } from '../../../components/layout/ScrollEdge'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { useCashoutProgressBarExperiment } from '../../../hooks/experiments/useCashoutProgressBarExperiment'
import { useAppDispatch } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { ClaimsLoadContext } from '../../Claims/shared/ClaimsLoadContext'
import { LinkMoreOptionsContext } from '../../Claims/shared/LinkMoreOptionsContext'
import { CashoutInfo } from '../../Earnings/shared/CashoutInfo'
import { onRefresh } from '../feedFetches'
import { noteScrolling } from '../scrolling'
import { ScrollRefContext } from '../shared/ScrollRefContext'
import { useFeedWork } from '../useFeedWork'
import { useTaskListGhostState } from '../useTaskListGhostState'
import { HomeSections } from './HomeSections'
import { LinkMoreOptionsSheet } from './LinkMoreOptionsSheet'
import { lowerSectionsCode } from './LowerSectionsLoader'
import { TaskListGhostState } from './TaskListGhostState'

/** The body of the Home tab. Without its sections it only fetches, and shows the skeleton. */
export function TaskList({ hasSections }: { hasSections: boolean }) {
  const { claimsLoad } = useFeedWork()
  // After `useFeedWork`, so that the script does not get ahead of Home's requests.
  useEffect(() => void lowerSectionsCode.load(), [])
  const dispatch = useAppDispatch()
  const list = useContext(ScrollRefContext)
  const { height } = useWindowDimensions()
  const { showGhostState } = useTaskListGhostState(hasSections)
  const { isCashoutProgressBarExperimentEnabled: isUnderProgressBar } = useCashoutProgressBarExperiment()

  const cashoutInfo = useRef<SheetHandle>(null)
  const linkMoreOptions = useRef<SheetHandle>(null)
  const openCashoutInfo = useCallback(() => cashoutInfo.current?.open(), [])
  const openLinkMoreOptions = useCallback(() => linkMoreOptions.current?.open(), [])

  return (
    <View style={styles.page}>
      <ScrollEdge fade={100} endsWithScroll>
        <ScrollView
          ref={list}
          testID="task-list"
          refreshControl={<Refresh refreshing={false} onRefresh={() => dispatch(onRefresh())} />}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={400}
          onScroll={noteScrolling}
          contentContainerStyle={[styles.content, isUnderProgressBar && styles.flush, showGhostState && styles.unseen]}
        >
          <LinkMoreOptionsContext value={openLinkMoreOptions}>
            <ClaimsLoadContext value={claimsLoad}>
              {hasSections && <HomeSections onCashoutInfoClick={openCashoutInfo} />}
            </ClaimsLoadContext>
          </LinkMoreOptionsContext>
        </ScrollView>
      </ScrollEdge>
      <TaskListGhostState visible={showGhostState} />

      <Sheet
        ref={cashoutInfo}
        label="How PTS work"
        height={650}
        scroll={false}
        backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
      >
        <View style={styles.cashoutInfo}>
          <CashoutInfo />
        </View>
      </Sheet>
      <Sheet
        ref={linkMoreOptions}
        label="Get more claims"
        height={Math.min(475, 0.8 * height)}
        duration={200}
        drag="none"
        backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
      >
        <LinkMoreOptionsSheet onClose={() => linkMoreOptions.current?.close()} />
      </Sheet>
    </View>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  content: { paddingHorizontal: SPACER_4, paddingTop: SPACER_3, paddingBottom: SPACER_4 },
  flush: { paddingTop: 0 },
  unseen: { opacity: 0 },
  cashoutInfo: { flex: 1, paddingHorizontal: SPACER_4 },
})
