import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Agreement } from '../../components/text/Agreement'
import { useDelayedFocus } from '../../hooks/useDelayedFocus'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { createPhoneVerification } from '../../store/phoneVerification/phoneVerificationOperations'
import { US_PHONE_MASK } from '../../utils/mask'
import { PhoneNumberForm } from './shared/PhoneNumberForm'

export function PhoneSignin() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const field = useDelayedFocus()
  const currentUser = useAppSelector((state) => state.auth.currentUser)

  async function sendCode(phoneNumber: string, clear: () => void) {
    analytics.identify(currentUser, { phone: phoneNumber })
    const outcome = await dispatch(createPhoneVerification({ phoneNumber, verificationType: 'login' }))
    if (createPhoneVerification.rejected.match(outcome)) return clear()
    analytics.track('Phone Login')
    navigation.navigate('PhoneVerify')
  }

  return (
    <PhoneNumberForm
      progress={0.2}
      title="Let's get started"
      subtitle="Enter your phone number to sign up or login."
      label="Phone Number"
      mask={`+1 ${US_PHONE_MASK}`}
      fieldRef={field}
      smallPrint={<Agreement button='"Next"' style={styles.agreement} />}
      onNext={sendCode}
    />
  )
}

const styles = StyleSheet.create({ agreement: { lineHeight: 20, maxWidth: 220, alignSelf: 'center', marginBottom: 0 } })
