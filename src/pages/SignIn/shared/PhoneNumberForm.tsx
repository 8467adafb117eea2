/*
 * Turns typed text into a US phone number and hands it to `onNext` once it is valid. The typed
 * text is the one piece of state: the parsed number, the error for a foreign number and the
 * readiness of the button are worked out from it on each render. A press runs through `press` into
 * `next`, which compares the rendered text with the newest one before it calls `onNext`.
 */
import type { ReactNode, Ref } from 'react'
import { Keyboard, StyleSheet, View, type TextInput } from 'react-native'
import { ErrorMessage } from '../../../components/feedback/ErrorMessage'
import { Icon } from '../../../components/icons/Icon'
import { TextField } from '../../../components/inputs/TextField'
import { FormPage } from '../../../components/layout/FormPage'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { NO_US_NUMBER, usePhoneNumber } from '../../../hooks/usePhoneNumber'
import { useTyped } from '../../../hooks/useTyped'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { isForeignNumber } from '../../../utils/mask'
import { NextButton } from '../components/NextButton'

/**
 * `progress`, `title` and `subtitle` are not used here but spread into `FormPage`, so a new prop
 * for that page only needs adding to this type.
 */
type Props = {
  progress?: number
  title: string
  subtitle: string
  label: string
  mask: string
  fieldRef?: Ref<TextInput>
  /** Rendered above the button. */
  smallPrint?: ReactNode
  /** Called with a valid E.164 number and a function that clears the field. */
  onNext: (phoneNumber: string, clear: () => void) => Promise<void>
}

/** Asks for the US number that a code is to be sent to. */
export function PhoneNumberForm({ label, mask, fieldRef, onNext, ...page }: Props) {
  const press = useOnePress()
  // `text` belongs to the present render, while `newest()` is asked at the time of the press; the
  // two differ when a change has not been rendered yet.
  const [text, setText, newest] = useTyped('')
  const phoneNumber = usePhoneNumber(text)
  // Blocks the button by itself, whatever `phoneNumber` holds, and also marks the field and shows
  // the error.
  const isForeign = isForeignNumber(text)

  // When the texts differ, the press does nothing but dismiss the keyboard, and the user has to
  // press again. Validity is left to `isReady` on the button.
  async function next() {
    Keyboard.dismiss()
    // A digit that came together with the press is not in `phoneNumber` yet: the code would go to a stranger.
    if (phoneNumber && text === newest()) await onNext(phoneNumber.number, () => setText(''))
  }

  return (
    <FormPage {...page} footer={<NextButton isReady={!isForeign && !!phoneNumber?.isValid()} onPress={press(next)} />}>
      <TextField
        ref={fieldRef}
        label={label}
        mask={mask}
        value={text}
        hasError={isForeign}
        onChangeText={setText}
        placeholder="(000) 000-0000"
        placeholderTextColor="#A9A9A9"
        keyboardType="phone-pad"
        autoComplete="tel"
        returnKeyType="next"
      />
      {isForeign && <ErrorMessage errorValue={NO_US_NUMBER} containerStyle={sharedStyles.errorTextContainer} />}
      <View style={[sharedStyles.iconMessageContainer, styles.assurance]}>
        <Icon name="lock-closed-outline" size={22} color="#969696" />
        <CustomText style={[sharedStyles.messageText, styles.assuranceText]}>Two-Factor Verification</CustomText>
      </View>
    </FormPage>
  )
}

const styles = StyleSheet.create({
  assurance: { justifyContent: 'center', gap: 6, minHeight: 24 },
  assuranceText: { color: theme.colors.TEXT_SECONDARY },
})
