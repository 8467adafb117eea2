/** `name` is the cohort; "control" means off. */
export type Assignment = { name: string; value?: unknown }

/** The two maps that come beside the user. */
export type Experiments = {
  experiments?: Record<string, string>
  experimentsV2?: Record<string, Assignment>
}
