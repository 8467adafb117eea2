import { AppState } from '../../../native/AppState'
import { storeAppUsageData } from '../../../store/appUsage/appUsageOperations'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { areConsentsKnown } from '../../../store/dataGate/dataGateRules'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import type { RootState } from '../../../store/rootReducer'
import { os } from '../../../utils/platform'

export const mayUploadAppUsage = ({ policyAuthorization }: RootState) =>
  os === 'android' && isGranted(policyAuthorization, 'app_usage_data_playtime_rewards')

export const uploadAppUsage = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!mayUploadAppUsage(getState()) || AppState.current !== 'active') return
  // An earlier upload may be waiting for the consents.
  if (!areConsentsKnown(getState())) void dispatch(getPolicyAuths())
  await dispatch(storeAppUsageData(true))
}
