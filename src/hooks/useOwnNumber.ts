import { useAppSelector } from '../store/hooks'
import { nationalNumber } from '../utils/mask'

/** The account's phone number as "(213) 373-4253". Undefined while a change of number may have worked or not. */
export const useOwnNumber = () =>
  useAppSelector(({ auth }) => (auth.mayHaveNewNumber ? undefined : nationalNumber(auth.currentUser.phoneNumber)))
