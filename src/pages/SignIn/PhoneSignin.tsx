import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { CustomText } from '../../components/CustomText'
import { LinkText } from '../../components/LinkText'
import { useDelayedFocus } from '../../hooks/useDelayedFocus'
import { useOnePress } from '../../hooks/useOnePress'
import { openOutside } from '../../native/openInApp'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { createPhoneVerification } from '../../store/phoneVerification/phoneVerificationOperations'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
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
    if (navigation.isFocused()) navigation.navigate('PhoneVerify')
  }

  return (
    <PhoneNumberForm
      progress={0.2}
      title="Let's get started"
      subtitle="Enter your phone number to sign up or login."
      label="Phone Number"
      mask={`+1 ${US_PHONE_MASK}`}
      fieldRef={field}
      smallPrint={<ConsentLine />}
      onNext={sendCode}
    />
  )
}

function ConsentLine() {
  const open = useOnePress()(openOutside)
  return (
    <CustomText style={styles.consent}>
      By pressing <CustomText style={sharedStyles.link}>"Next"</CustomText> you agree to our{' '}
      <LinkText style={styles.underlined} onPress={() => open(settings.privacyUrl)}>
        Privacy Policy
      </LinkText>{' '}
      and{' '}
      <LinkText style={styles.underlined} onPress={() => open(settings.termsUrl)}>
        Terms of Service.
      </LinkText>
    </CustomText>
  )
}

const styles = StyleSheet.create({
  consent: {
    ...theme.textStyles.BODY_SM,
    lineHeight: 20,
    maxWidth: 220,
    alignSelf: 'center',
    textAlign: 'center',
    color: theme.colors.TEXT_SECONDARY,
  },
  underlined: { textDecorationLine: 'underline' },
})
