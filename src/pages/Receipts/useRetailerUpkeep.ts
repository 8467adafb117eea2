import { useContext, useEffect } from 'react'
import { guarded } from '../../analytics/crashLog'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { RoverContext } from '../../hooks/retailers/RoverContext'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector, useAppStore } from '../../store/hooks'
import { autoProgressOneRetailer } from '../../store/linkedAccount/autoProgress'
import {
  checkLinkHistory,
  getLongSyncHistory,
  getRetailerChunkSizes,
  hasEarnedWeeklyBonuses,
} from '../../store/linkedAccount/linkedAccountOperations'
import type { RootState } from '../../store/rootReducer'
import { isRecord } from '../../utils/records'

const isAnyRetailerLinked = ({ linkedAccount }: RootState) =>
  [linkedAccount.linkedRetailers, linkedAccount.roverLinkedRetailers].some((retailers) =>
    Object.values(retailers).some((record) => record?.status === 'LINKED'),
  )

/** Keeps the retailers' bonuses fresh, and collects history that is still missing. */
export function useRetailerUpkeep() {
  const enabled = useAppSelector(isAnyRetailerLinked)
  useLoad(getRetailerChunkSizes, { refetch: 'never' })
  useLoad(checkLinkHistory)
  useLoad(getLongSyncHistory, { enabled })
  useLoad(hasEarnedWeeklyBonuses, { enabled })
  useAutoProgress()
}

/** Missing history is collected once in each run of the app, however many sections are mounted. */
let hasStarted = false

function useAutoProgress() {
  const store = useAppStore()
  const { roverRetailers, sync } = useContext(RoverContext)
  const { isExperimentEnabled, value } = useExperiment('MICROBLINK_BACKFILL')
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)

  useEffect(() => {
    if (userId === null || hasStarted || !isExperimentEnabled) return
    hasStarted = true
    const { auth, linkedAccount } = store.getState()
    const { cap, date } = isRecord(value) ? value : {}
    void guarded('autoProgressOneRetailer', () =>
      autoProgressOneRetailer({
        user: auth.currentUser,
        linkedRetailers: linkedAccount.linkedRetailers,
        roverLinkedRetailers: linkedAccount.roverLinkedRetailers,
        roverRetailers,
        sync,
        cap: typeof cap === 'number' ? cap : undefined,
        cutoffDate: typeof date === 'string' ? date : undefined,
      }),
    )
  }, [isExperimentEnabled, roverRetailers, store, sync, userId, value])
}
