/*
 * Registers the page that shows the outcome of the data-link checklist, which it receives entirely
 * through route params.
 */
import type { DataLinkLevel } from '../../api/records/checklist'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

/** Either a level is completed, or the user is not eligible for the checklist. */
type Outcome = {
  /**
   * All fields are optional, so the compiler also accepts a mix of both cases.
   */
  completedLevel?: DataLinkLevel
  newLevel?: DataLinkLevel | null
  /**
   * Typed as `true`, not boolean: an eligible user's params leave the key out.
   */
  isNotEligible?: true
  notEligiblePointsAmount?: number
  tasksToDisplayForNonEligibility?: string[]
}

type ChecklistMain = {
  DataLinkChecklistSuccessPage: Outcome
}

export const checklistMain: RouteTable<ChecklistMain> = {
  DataLinkChecklistSuccessPage: {
    screen: page(() => import('../../pages/Challenges/DataLinkChecklistSuccessPage'), 'DataLinkChecklistSuccessPage'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ChecklistMain {}
  }
}
