import type { CurrentUser } from '../../api/records/user'
import { orLocalPage } from '../../api/settings'
import { deleteAccount, logout } from '../../store/auth/authOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { logoutAll } from '../../store/linkedAccount/rover/roverSession'
import { signOutOfInboxes } from '../../store/linkedAccount/staleSignIns'
import { unlinkAll } from '../../store/linkedAccount/unlinkOperations'
import { showError } from '../../store/modal/modalSection'
import { os } from '../../utils/platform'
import { hiddenFields } from '../Surveys/shared/hiddenFields'

const NOT_DELETED = 'Your account was not deleted. Please sign in and try again.'
const NOT_CONFIRMED =
  "We couldn't confirm that your account was deleted. Please sign in to check, or contact our support."

export function exitSurveyAddress({ id, firstName }: Pick<CurrentUser, 'id' | 'firstName'>) {
  const form = orLocalPage(process.env.EXPO_PUBLIC_EXIT_SURVEY_URL, 'form/exit-survey')
  return `${form}#${hiddenFields({ userid: id, firstname: firstName, platform: os })}`
}

/**
 * Always signs the user out, whatever the server responds. The page is unmounted by then, so the root dialog shows any
 * error.
 */
export const deleteAndLogOut = (): AppThunk<Promise<void>> => async (dispatch) => {
  const deletion = dispatch(deleteAccount())
  void dispatch(unlinkAll())
  void dispatch(logoutAll())
  const outcome = await deletion
  const isKept = deleteAccount.rejected.match(outcome) && outcome.payload?.isRefused === true
  if (!isKept) void signOutOfInboxes()
  await dispatch(logout({ isUserInitiated: true }))
  // Only after the log-out, which closes every dialog.
  if (deleteAccount.rejected.match(outcome)) dispatch(showError(isKept ? NOT_DELETED : NOT_CONFIRMED))
}
