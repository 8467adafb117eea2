import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { MessageSheet } from '../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../components/sheets/Sheet'
import { useAppDispatch } from '../../store/hooks'
import { validatePhoneUpdate } from '../../store/phoneVerification/phoneVerificationOperations'
import { US_PHONE_MASK } from '../../utils/mask'
import { PhoneNumberForm } from '../SignIn/shared/PhoneNumberForm'

export function PhoneUpdate() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const barred = useRef<SheetHandle>(null)

  async function validate(phoneNumber: string, clear: () => void) {
    const outcome = await dispatch(validatePhoneUpdate(phoneNumber))
    clear()
    if (!navigation.isFocused()) return
    if (validatePhoneUpdate.fulfilled.match(outcome)) navigation.navigate('PhoneUpdateVerify')
    else if (outcome.payload?.errorType === 'phoneUpdateValidationError') barred.current?.open()
  }

  return (
    <>
      <PhoneNumberForm
        title="Update Your Phone"
        subtitle="We use it to secure your account."
        label="New Phone Number"
        mask={US_PHONE_MASK}
        onNext={validate}
      />
      <MessageSheet
        ref={barred}
        title="Unable to update to your new number."
        message="For security purposes, please contact us through the Help Center for assistance."
      />
    </>
  )
}
