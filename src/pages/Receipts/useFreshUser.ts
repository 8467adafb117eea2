import { useEffect } from 'react'
import { getCurrentUser } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'

/** Fetches the user once, when the page opens. */
export function useFreshUser() {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(getCurrentUser()), [dispatch])
}
