/*
 * Tells the app its controls, what actions pay, what is known about the user, and the experiments.
 * Controls and points are held once per server and attributes once per account, each created on
 * first access. The stores hand out the same object every time, so a test or another route that
 * changes a value changes the next answer too.
 */
import type { AppControls } from '../../src/api/records/appControls'
import type { PointsSystemMap } from '../../src/api/records/pointsSystem'
import type { UserAttributes } from '../../src/api/records/userAttributes'
import { dataOf, type Accounts } from '../accounts'
import { allExperiments } from '../experiments'
import type { Routes } from '../routes'

/** The same for everybody: `controlsOf(server.accounts).appMaintenanceEnabled = true`. */
export const controlsOf = dataOf<AppControls, Accounts>(() => ({
  minAppVersion: '5.10',
  appMaintenanceEnabled: false,
  phoneUpdateEnabled: true,
  inAppMessagingKillSwitch: false,
  linkTimeoutWindow: 20,
  syncTimeoutWindow: 20,
}))

/** What each action pays. The routes that pay read it here, so the app shows what it will get. */
export const pointsMapOf = dataOf<Required<PointsSystemMap>, Accounts>(() => ({
  transaction: { '< $10': 5, '$10-50': 10, '$50-100': 15, '$100+': 25 },
  linked_account_transaction: { '< $10': 10, '$10-50': 20, '$50-100': 30, '$100+': 50 },
  scan_volume_bonus: { VOLUME_ONLY_AND_COMBINED_BONUS: 50, COMBINED_GRADUAL_BONUS: 25 },
  scan_week_streak_bonus: 25,
  link_bank_account: 300,
  link_retailer_account: 50,
  retailer_weekly: 5,
  link_email: 300,
  email_sync: 10,
  healthkit_weekly: 10,
  googlefit_weekly: 10,
  chatgpt_linking_incentive: 1000,
  chatgpt_weekly: 5,
}))

/** What the server knows beyond the user's own answers in onboarding. */
export const attributesOf = dataOf<UserAttributes>(({ example }) =>
  example === 'ann'
    ? { household_income: '$75,000 - $99,999', date_of_birth: '1991-04-17', sex: 'FEMALE', zipcode: '90012' }
    : {},
)

/**
 * Handlers under `signedIn` work with the request's `account`; the controls are under `open`
 * because they need none.
 */
export const appRoutes: Routes = {
  open: {
    'GET /app/controls': ({ accounts }) => controlsOf(accounts),
  },
  signedIn: {
    'GET /user/pointsMap': ({ accounts }) => pointsMapOf(accounts),
    'GET /user/attributes': ({ account }) => {
      // Onboarding saves the answers in the user's record under other names, so they are renamed
      // to those of the attributes.
      const { householdIncome, birthday, gender, zipCode, createdAt } = account.user
      const answers = { household_income: householdIncome, date_of_birth: birthday, sex: gender, zipcode: zipCode }
      // What comes later wins. Ann's zip code is 90012 whatever her record says, while Ben, whose
      // stored attributes are empty, gets his own answers.
      return { ...answers, createdAt, ...attributesOf(account) }
    },
    'GET /experiments/all': ({ origin }) => ({ experiments: allExperiments(origin) }),
  },
}
