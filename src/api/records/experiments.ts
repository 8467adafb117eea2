import * as v from 'valibot'
import { listOf, listOrEmpty, mapOf, record, required, type Infer } from '../fields'

/** `name` is the cohort; "control" means off. */
const Assignment = record({ name: required.text, value: v.optional(v.unknown()) })
export type Assignment = Infer<typeof Assignment>

/** The two maps that come with the user. An invalid entry is left out, and so reads as off. */
export const experimentFields = {
  experiments: v.fallback(
    mapOf(v.pipe(v.union([v.string(), v.number(), v.boolean()]), v.transform(String))),
    () => ({}),
  ),
  experimentsV2: v.fallback(mapOf(Assignment), () => ({})),
}

const Experiments = record(experimentFields)
export type Experiments = Infer<typeof Experiments>

const Experiment = record({ name: required.text, cohorts: listOrEmpty(Assignment) })
export type Experiment = Infer<typeof Experiment>

export const AllExperimentsAnswer = record({ experiments: listOf(Experiment) })
