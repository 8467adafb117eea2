import { combineReducers, type Reducer } from '@reduxjs/toolkit'
import { appUsageReducer, type AppUsageState } from './appUsage/appUsageSection'
import { authReducer, type AuthState } from './auth/authSection'
import { autoInsuranceReducer, type AutoInsuranceState } from './autoInsurance/autoInsuranceSection'
import { bankFeesReducer, type BankFeesState } from './bankFees/bankFeesSection'
import { bundleFakeDoorReducer, type BundleFakeDoorState } from './bundleFakeDoor/bundleFakeDoorSection'
import { cashbackReducer, type CashbackState } from './cashback/cashbackSection'
import { cashoutReducer, type CashoutState } from './cashout/cashoutSection'
import { chatGPTReducer, type ChatGPTState } from './chatGPT/chatGPTSection'
import { dataLinkChecklistReducer, type DataLinkChecklistState } from './dataLinkChecklist/dataLinkChecklistSection'
import { emailAccountsReducer, type EmailAccountsState } from './emailAccounts/emailAccountsSection'
import { experimentReducer, type ExperimentState } from './experiment/experimentSection'
import { featureReducer, type FeatureState } from './feature/featureSection'
import { featuredGameReducer, type FeaturedGameState } from './featuredGame/featuredGameSection'
import { healthReducer, type HealthState } from './health/healthSection'
import { linkedAccountReducer, type LinkedAccountState } from './linkedAccount/linkedAccountSection'
import { staleSignInsReducer, type StaleSignInsState } from './linkedAccount/staleSignInsSection'
import { localStorageReducer, type LocalStorageState } from './localStorage/localStorageSection'
import { locationReducer, type LocationState } from './location/locationSection'
import { modalReducer, type ModalState } from './modal/modalSection'
import { offersReducer, type OffersState } from './offers/offersSection'
import { onboardingReducer, type OnboardingState } from './onboarding/onboardingSection'
import { owedReducer, type OwedState } from './owed/owedSection'
import { pendingRequestsReducer, type PendingRequestsState } from './pendingRequests/pendingRequestsSection'
import { phoneVerificationReducer, type PhoneVerificationState } from './phoneVerification/phoneVerificationSection'
import { pointsSystemReducer, type PointsSystemState } from './pointsSystem/pointsSystemSection'
import {
  policyAuthorizationReducer,
  type PolicyAuthorizationState,
} from './policyAuthorization/policyAuthorizationSection'
import { refusalsReducer, type RefusalsState } from './policyAuthorization/refusalsSection'
import { receiptsReducer, type ReceiptScanState } from './receipts/receiptsSection'
import { referralReducer, type ReferralState } from './referral/referralSection'
import {
  retailerErrorExperimentReducer,
  type RetailerErrorExperimentState,
} from './retailerErrorExperiment/retailerErrorExperimentSection'
import { roktReducer, type RoktState } from './rokt/roktSection'
import { spotlightReducer, type SpotlightState } from './spotlight/spotlightSection'
import { taskReducer, type TaskState } from './task/taskSection'
import { userAttributesReducer, type UserAttributesState } from './userAttributes/userAttributesSection'
import { videoReducer, type VideoState } from './video/videoSection'
import { zuviReducer, type ZuviState } from './zuvi/zuviSection'
import { zuviGameReducer, type ZuviGameState } from './zuviGame/zuviGameSection'

export type RootState = {
  auth: AuthState
  linkedAccount: LinkedAccountState
  staleSignIns: StaleSignInsState
  cashout: CashoutState
  phoneVerification: PhoneVerificationState
  modal: ModalState
  referral: ReferralState
  task: TaskState
  experiment: ExperimentState
  feature: FeatureState
  zuvi: ZuviState
  autoInsurance: AutoInsuranceState
  userAttributes: UserAttributesState
  cashback: CashbackState
  bankFees: BankFeesState
  emailAccounts: EmailAccountsState
  receipts: ReceiptScanState
  policyAuthorization: PolicyAuthorizationState
  refusals: RefusalsState
  owed: OwedState
  rokt: RoktState
  spotlight: SpotlightState
  dataLinkChecklist: DataLinkChecklistState
  bundleFakeDoor: BundleFakeDoorState
  health: HealthState
  video: VideoState
  pendingRequests: PendingRequestsState
  offers: OffersState
  location: LocationState
  pointsSystem: PointsSystemState
  appUsage: AppUsageState
  featuredGame: FeaturedGameState
  onboarding: OnboardingState
  localStorage: LocalStorageState
  zuviGame: ZuviGameState
  retailerErrorExperiment: RetailerErrorExperimentState
  chatGPT: ChatGPTState
}

export const rootReducer: Reducer<RootState> = combineReducers({
  auth: authReducer,
  linkedAccount: linkedAccountReducer,
  staleSignIns: staleSignInsReducer,
  cashout: cashoutReducer,
  phoneVerification: phoneVerificationReducer,
  modal: modalReducer,
  referral: referralReducer,
  task: taskReducer,
  experiment: experimentReducer,
  feature: featureReducer,
  zuvi: zuviReducer,
  autoInsurance: autoInsuranceReducer,
  userAttributes: userAttributesReducer,
  cashback: cashbackReducer,
  bankFees: bankFeesReducer,
  emailAccounts: emailAccountsReducer,
  receipts: receiptsReducer,
  policyAuthorization: policyAuthorizationReducer,
  refusals: refusalsReducer,
  owed: owedReducer,
  rokt: roktReducer,
  spotlight: spotlightReducer,
  dataLinkChecklist: dataLinkChecklistReducer,
  bundleFakeDoor: bundleFakeDoorReducer,
  health: healthReducer,
  video: videoReducer,
  pendingRequests: pendingRequestsReducer,
  offers: offersReducer,
  location: locationReducer,
  pointsSystem: pointsSystemReducer,
  appUsage: appUsageReducer,
  featuredGame: featuredGameReducer,
  onboarding: onboardingReducer,
  localStorage: localStorageReducer,
  zuviGame: zuviGameReducer,
  retailerErrorExperiment: retailerErrorExperimentReducer,
  chatGPT: chatGPTReducer,
})
