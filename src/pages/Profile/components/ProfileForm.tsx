import { useState } from 'react'
import type { UserUpdate } from '../../../api/records/user'
import { ErrorMessage } from '../../../components/feedback/ErrorMessage'
import { saveEmail, saveToUser } from '../../../store/auth/saveToUser'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { isEmailAddress } from '../../../utils/email'
import { showFlash, type Flash } from '../../../utils/flash'
import { PhoneRow } from './PhoneRow'
import { ProfileField } from './ProfileField'

const SAVED: Flash = {
  message: 'Saved!',
  backgroundColor: theme.ZUVI_PURPLE,
  textStyle: { fontSize: 18, fontFamily: theme.FONT_FAMILY_MEDIUM },
}

const refuse = (message: string) => showFlash({ message, type: 'danger', endsWithPage: true })

export function ProfileForm() {
  const dispatch = useAppDispatch()
  const { firstName, lastName, email } = useAppSelector((state) => state.auth.currentUser)
  const [isEmailInUse, setEmailInUse] = useState(false)

  async function saveName(name: UserUpdate) {
    if (await dispatch(saveToUser(name))) showFlash(SAVED)
  }

  const onFirstNameChange = async (text: string) =>
    text ? saveName({ firstName: text }) : refuse('First name must not be empty.')

  const onLastNameChange = async (text: string) =>
    text ? saveName({ lastName: text }) : refuse('Last name must not be empty.')

  async function onEmailChange(text: string) {
    if (text && !isEmailAddress(text)) return refuse('The email address you provided is not valid')
    const outcome = await dispatch(saveEmail({ email: text, isEmailVerified: false }))
    if (outcome === 'saved') showFlash(SAVED)
    setEmailInUse(outcome === 'inUse')
  }

  return (
    <>
      <ProfileField
        label="First Name"
        stored={firstName}
        onSave={onFirstNameChange}
        autoComplete="given-name"
        autoCapitalize="words"
      />
      <ProfileField
        label="Last Name"
        stored={lastName}
        onSave={onLastNameChange}
        autoComplete="family-name"
        autoCapitalize="words"
      />
      <ProfileField
        label="Email"
        stored={email}
        onSave={onEmailChange}
        hasError={isEmailInUse}
        autoComplete="email"
        autoCapitalize="none"
        keyboardType="email-address"
      />
      <PhoneRow />
      {isEmailInUse && (
        <ErrorMessage errorValue="This email is already in use. Please contact support for assistance." />
      )}
    </>
  )
}
