import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { verifyAndLogin } from '../../store/phoneVerification/phoneVerificationOperations'
import { CodeForm } from './shared/CodeForm'

const FOR_NEWCOMER = { progress: 0.3 }
const FOR_MEMBER = { title: 'Welcome back!', subtitle: 'Enter the text verification code to sign in.' }

/** It never navigates: once the user is signed in, the root shows another stack. */
export function PhoneVerify() {
  const dispatch = useAppDispatch()
  const existingUser = useAppSelector((state) => state.phoneVerification.existingUser)
  return (
    <CodeForm
      {...(existingUser ? FOR_MEMBER : FOR_NEWCOMER)}
      verify={(typed) => dispatch(verifyAndLogin(typed)).unwrap()}
    />
  )
}
