import { useAppSelector } from '../../store/hooks'

/** The user's id as the survey partners take it: text, and empty while nobody is signed in. */
export const usePartnerUserId = () => useAppSelector(({ auth }) => String(auth.currentUser.id ?? ''))
