import { useCallback } from 'react'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { getActiveChecklist } from '../../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'

export const useDataLinkChecklist = () => useAppSelector((state) => state.dataLinkChecklist)

/** Fetches the checklist whenever the page comes into view: tasks are done in other flows. */
export function useFreshChecklist() {
  const dispatch = useAppDispatch()
  useAppStateAwareFocusEffect(useCallback(() => dispatch(getActiveChecklist()), [dispatch]))
}
