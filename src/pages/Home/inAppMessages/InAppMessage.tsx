import { useEffect } from 'react'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { createInAppMessaging } from './inAppMessaging'

const host = createInAppMessaging()

/** Listens for Customer.io's in-app messages while mounted. The SDK renders them itself. */
export function InAppMessage() {
  const dispatch = useAppDispatch()
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  useEffect(() => (userId === null ? undefined : host(userId, dispatch)), [userId, dispatch])
  return null
}
