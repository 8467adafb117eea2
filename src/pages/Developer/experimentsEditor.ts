import { apiClient } from '../../api/apiClient'
import { CONTROL } from '../../api/assignments'
import { AllExperimentsAnswer, type Experiment } from '../../api/records/experiments'
import { getCurrentUser } from '../../store/auth/authOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { resetLocallyUpdated, updateExperimentV2 } from '../../store/experiment/experimentSection'

export async function fetchAllExperiments() {
  return (await apiClient.get('/experiments/all', { schema: AllExperimentsAnswer })).data.experiments
}

export const experimentsMatching = (search: string, experiments: Experiment[]) =>
  experiments
    .filter(({ name }) => name.toLocaleLowerCase().includes(search.toLocaleLowerCase()))
    .sort((a, b) => (a.name < b.name ? -1 : 1))

/** Puts the user into a cohort on this phone only. */
export const overrideCohort =
  ({ name: experimentName, cohorts }: Experiment, name: string): AppThunk =>
  (dispatch, getState) => {
    if (getState().experiment.experimentsV2[experimentName]?.name === name) return
    const value = name === CONTROL ? false : cohorts.find((cohort) => cohort.name === name)?.value
    dispatch(updateExperimentV2({ experimentName, name, value }))
  }

export const resetExperiments = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(resetLocallyUpdated())
  await dispatch(getCurrentUser())
}
