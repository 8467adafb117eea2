import type { Assignment } from './records/experiments'

export const CONTROL = 'control'

/** What an assignment means to a feature. An experiment that the server did not send is off. */
export function readAssignment(assignment: Assignment | undefined) {
  const cohortName = assignment?.name ?? CONTROL
  return { isExperimentEnabled: cohortName !== CONTROL, cohortName, value: assignment?.value }
}
