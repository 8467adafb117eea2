import { useLoad } from '../../../hooks/useLoad'
import { getActiveChecklist } from '../../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { useAppSelector } from '../../../store/hooks'

export const useDataLinkChecklist = () => useAppSelector((state) => state.dataLinkChecklist)

/** Fetches the checklist whenever the page gains focus: tasks are done in other flows. */
export const useFreshChecklist = () => useLoad(getActiveChecklist)
