import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { TextField } from '../../../components/inputs/TextField'
import { FormPage } from '../../../components/layout/FormPage'
import { CustomText } from '../../../components/text/CustomText'
import { useDelayedFocus } from '../../../hooks/useDelayedFocus'
import { useOnePress } from '../../../hooks/useOnePress'
import { useTimeLeft } from '../../../hooks/useTimeLeft'
import { useTyped } from '../../../hooks/useTyped'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { createPhoneVerification } from '../../../store/phoneVerification/phoneVerificationOperations'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { withoutBlanks } from '../../../utils/mask'
import { SECOND } from '../../../utils/time'
import { NextButton } from '../components/NextButton'

const SHORTEST_CODE = 4
const nextResendTime = () => Date.now() + 30 * SECOND

type Props = {
  progress?: number
  title?: string
  subtitle?: string
  /** Rejects when the code is not accepted. The root dialog tells the user why. */
  verify: (typed: { phoneNumber: string; code: string }) => Promise<unknown>
}

/** Asks for the code that was texted last, and has it sent again. */
export function CodeForm({
  progress,
  title = 'Enter verification code',
  subtitle = 'Enter the code received by text.',
  verify,
}: Props) {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const field = useDelayedFocus()
  const [resendAt, setResendAt] = useState<number>()
  const phoneNumber = useAppSelector((state) => state.phoneVerification.phoneNumber)
  const [code, setCode, newest] = useTyped('')

  async function next() {
    try {
      await verify({ phoneNumber, code: newest() })
      Keyboard.dismiss()
    } catch {
      setCode('')
      setResendAt(undefined)
    }
  }

  function resendVerification() {
    setResendAt(nextResendTime())
    void dispatch(createPhoneVerification({ phoneNumber, verificationType: 'login', isResend: true }))
  }

  return (
    <FormPage
      progress={progress}
      title={title}
      subtitle={subtitle}
      footer={<NextButton isReady={code.length >= SHORTEST_CODE} onPress={press(next)} />}
    >
      <TextField
        ref={field}
        label="Code"
        value={code}
        onChangeText={(text) => setCode(withoutBlanks(text))}
        placeholder="000000"
        placeholderTextColor={theme.MEDIUM_GREY}
        keyboardType="phone-pad"
        autoComplete="one-time-code"
        returnKeyType="next"
      />
      <Resend availableAt={resendAt} onPress={press(resendVerification)} />
    </FormPage>
  )
}

function Resend({ availableAt, onPress }: { availableAt?: number; onPress: () => void }) {
  const timeLeft = useTimeLeft(availableAt)
  return timeLeft ? (
    <View style={styles.resend}>
      <CustomText style={[sharedStyles.messageText, styles.seconds]}>
        Sent! Try again in {timeLeft.totalSeconds} seconds
      </CustomText>
    </View>
  ) : (
    <Touchable onPress={onPress} style={styles.resend}>
      <Icon name="refresh" size={18} color={theme.ZUVI_PURPLE} style={styles.faint} />
      <CustomText style={sharedStyles.link}>Didn't get it? Re-send verification code.</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  resend: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, height: 44, marginTop: 10 },
  seconds: { fontVariant: ['tabular-nums'] },
  faint: { opacity: 0.6 },
})
