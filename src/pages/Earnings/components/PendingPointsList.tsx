import { useRef } from 'react'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { useNow } from '../../../hooks/useNow'
import { useAppSelector } from '../../../store/hooks'
import { localDay } from '../../../utils/dates'
import { activityOfCashback } from '../activityRules'
import { ActivityRow } from '../shared/ActivityRow'
import { ListSection } from '../shared/ListSection'
import { ActivityListItem } from './ActivityListItem'
import { WhyPendingSheet } from './WhyPendingSheet'

const CASHBACK_PENDING_DAYS = 90

export function PendingPointsList() {
  const tasks = useAppSelector((state) => state.task.pendingTasks)
  const hasCashback = useAppSelector((state) => state.cashback.pendingCashbackList.length > 0)
  if (tasks.length === 0 && !hasCashback) return null
  return (
    <ListSection title="Pending Points">
      {tasks.map((task) => (
        <ActivityListItem key={task.id} task={task} clickable />
      ))}
      <PendingCashbackList />
    </ListSection>
  )
}

function PendingCashbackList() {
  const list = useAppSelector((state) => state.cashback.pendingCashbackList)
  const sheet = useRef<SheetHandle>(null)
  // The rows say "Today" and "Yesterday".
  useNow(localDay)
  return (
    <>
      {list.map((cashback) => (
        <ActivityRow
          key={`pendingCashback-${cashback.id}`}
          {...activityOfCashback(cashback)}
          onExplain={() => sheet.current?.open()}
        />
      ))}
      <WhyPendingSheet ref={sheet} days={CASHBACK_PENDING_DAYS} />
    </>
  )
}
