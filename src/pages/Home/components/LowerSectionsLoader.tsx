import { startTransition, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { LoadFailure } from '../../../components/feedback/LoadFailure'
import { useAfter } from '../../../hooks/useAfter'
import { useOnDemand } from '../../../hooks/useOnDemand'
import { useAppSelector } from '../../../store/hooks'
import { isActionPendingOrRecent } from '../../../store/pendingRequests/pendingRequestsRules'
import { getReceiptScanInfo } from '../../../store/receipts/receiptsOperations'
import type { RootState } from '../../../store/rootReducer'
import { onDemand } from '../../../utils/onDemand'
import { AT_THE_LATEST, SECTIONS_MEASURE_IN } from '../useTaskListGhostState'

export const lowerSectionsCode = onDemand(() => import('./LowerSections'))

/** The fetches that decide whether a lower section shows or how tall it is, and that the skeleton does not wait for. */
const isFetchingLayout = ({ dataLinkChecklist, pendingRequests }: RootState) =>
  dataLinkChecklist.activeChecklistRequestStatus === 'IN_PROGRESS' ||
  isActionPendingOrRecent(getReceiptScanInfo.typePrefix, pendingRequests.pendingRequests, 0)

/** Loads the sections below the claims. They stay invisible until their heights have settled, so that nothing jumps. */
export function LowerSectionsLoader() {
  const { module, isOverdue, retry } = useOnDemand(lowerSectionsCode)
  // Rendered after the claims, at low priority. `useDeferredValue` would not wait: Home's render is deferred already.
  const [deferred, setDeferred] = useState<typeof module>()
  useEffect(() => startTransition(() => setDeferred(module)), [module])
  const Sections = deferred?.LowerSections

  const [hasAnswers, setHasAnswers] = useState(false)
  const isWaiting = useAppSelector((state) => !hasAnswers && isFetchingLayout(state))
  const hasWaitedEnough = useAfter(AT_THE_LATEST)
  if (Sections && !hasAnswers && (!isWaiting || hasWaitedEnough)) setHasAnswers(true)
  const isSettled = useAfter(SECTIONS_MEASURE_IN, hasAnswers)

  if (!Sections) return isOverdue && <LoadFailure message="We couldn't load more ways to earn." onRetry={retry} />
  return (
    <View testID="lower-sections" importantForAccessibility="no" style={!isSettled && styles.unseen}>
      <Sections />
    </View>
  )
}

const styles = StyleSheet.create({ unseen: { opacity: 0, pointerEvents: 'none' } })
