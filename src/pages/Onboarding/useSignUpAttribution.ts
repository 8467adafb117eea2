import { useEffect, useRef } from 'react'
import { guarded } from '../../analytics/crashLog'
import { installConversionHandler } from '../../analytics/installConversion'
import { logAppsFlyerEvent } from '../../analytics/partnerEvents'
import { useStack } from '../../hooks/navigation'
import { AppsFlyer } from '../../native/AppsFlyer'
import type { Unsubscribe } from '../../native/nativeModule'
import { useAppSelector } from '../../store/hooks'

const SIGN_UP_EVENTS = ['PhoneVerificationSuccessful', 'SignUp', 'SubmitName']

/** Starts the attribution partner for the new account, and again when its record changes while the page shows. */
export function useSignUpAttribution() {
  const stack = useStack()
  const user = useAppSelector((state) => state.auth.currentUser)
  const stopListening = useRef<Unsubscribe>(undefined)

  useEffect(() => {
    // The page stays mounted below the questions, each of which changes the record.
    if (!stack.isFocused()) return
    void guarded('trackEvents', async () => {
      AppsFlyer.setCustomerUserId(String(user.id ?? ''))
      AppsFlyer.start()
      stopListening.current?.()
      stopListening.current = AppsFlyer.onInstallConversion((conversion) => installConversionHandler(conversion, user))
      for (const event of SIGN_UP_EVENTS) await logAppsFlyerEvent(event)
    })
  }, [stack, user])

  useEffect(() => () => stopListening.current?.(), [])
}
