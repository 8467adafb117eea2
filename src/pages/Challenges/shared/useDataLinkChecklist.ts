import { useLoad } from '../../../hooks/useLoad'
import { getActiveChecklist } from '../../../store/dataLinkChecklist/dataLinkChecklistOperations'
import type { DataLinkChecklistState } from '../../../store/dataLinkChecklist/dataLinkChecklistSection'
import { useAppSelector } from '../../../store/hooks'

/** One field, because the section also holds the state of its requests, which changes with each fetch. */
export const useDataLinkChecklist = <Field extends keyof DataLinkChecklistState>(field: Field) =>
  useAppSelector((state) => state.dataLinkChecklist[field])

/** Fetches the checklist whenever the page gains focus: tasks are done in other flows. */
export const useFreshChecklist = () => useLoad(getActiveChecklist)
