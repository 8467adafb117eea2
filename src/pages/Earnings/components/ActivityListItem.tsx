import { memo, useRef } from 'react'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { useNow } from '../../../hooks/useNow'
import { localDay } from '../../../utils/dates'
import { activityOfTask, type ActivityItem } from '../activityRules'
import { ActivityRow } from '../shared/ActivityRow'
import { WhyPendingSheet } from './WhyPendingSheet'

type Props = { task: ActivityItem; clickable?: boolean }

const PENDING_DAYS = 30

function TaskActivity({ task, clickable }: Props) {
  const sheet = useRef<SheetHandle>(null)
  // The row says "Today" and "Yesterday".
  useNow(localDay)
  return (
    <>
      <ActivityRow {...activityOfTask(task)} onExplain={clickable ? () => sheet.current?.open() : undefined} />
      {clickable && <WhyPendingSheet ref={sheet} days={PENDING_DAYS} />}
    </>
  )
}

const looksTheSame = ({ task: before }: Props, { task: now }: Props) =>
  before.id === now.id && before.isCompleted === now.isCompleted && before.amount === now.amount

export const ActivityListItem = memo(TaskActivity, looksTheSame)
