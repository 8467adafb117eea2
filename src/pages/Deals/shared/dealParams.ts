import type { Routes } from '../../../hooks/navigation'
import type { RoktAttributes } from '../../../native/Rokt'
import type { RootState } from '../../../store/rootReducer'

type DealParams = Omit<Routes['Rokt'], 'hasClickedOnDeal'>

/** The route parameters that all deal pages with a window share, as they stand at the moment of the tap. */
export const dealParams = (
  { auth, policyAuthorization, userAttributes }: RootState,
  experience: string | undefined,
): DealParams => ({
  currentUser: auth.currentUser,
  policyAuthorization,
  date_of_birth: userAttributes.date_of_birth,
  sex: userAttributes.sex,
  experience,
})

/** Those parameters as the input of a placement. */
export const detailsOf = ({ currentUser, policyAuthorization, ...rest }: DealParams, extras?: RoktAttributes) => ({
  ...rest,
  user: currentUser,
  consents: policyAuthorization,
  extras,
})
