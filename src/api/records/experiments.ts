import { isRecord } from '../../utils/records'

/** `name` is the cohort; "control" means off. */
export type Assignment = { name: string; value?: unknown }

/** The two maps that come beside the user. */
export type Experiments = {
  experiments?: Record<string, string>
  experimentsV2?: Record<string, Assignment>
}

/** An entry of GET /experiments/all. */
export type Experiment = { name: string; cohorts: Assignment[] }

export const CONTROL = 'control'

function soundEntries<Entry>(map: unknown, isSound: (entry: unknown) => boolean) {
  const entries = Object.entries(isRecord(map) ? map : {})
  return Object.fromEntries(entries.filter(([, entry]) => isSound(entry))) as Record<string, Entry>
}

/** Both maps, always. An entry that is malformed is left out, and so reads as off. */
export const readExperiments = ({ experiments, experimentsV2 }: Experiments): Required<Experiments> => ({
  experiments: soundEntries(experiments, (variant) => typeof variant !== 'object'),
  experimentsV2: soundEntries(experimentsV2, (entry) => isRecord(entry) && typeof entry.name === 'string'),
})

/** What an assignment means to a feature. An experiment that the server did not send is off. */
export function readAssignment(assignment: Assignment | undefined) {
  const cohortName = assignment?.name ?? CONTROL
  return { isExperimentEnabled: cohortName !== CONTROL, cohortName, value: assignment?.value }
}
