import { useRef, useState } from 'react'
import { Keyboard, StyleSheet, View, type TextInput } from 'react-native'
import { ErrorMessage } from '../../components/feedback/ErrorMessage'
import { TextField } from '../../components/inputs/TextField'
import { FormPage } from '../../components/layout/FormPage'
import { CustomText } from '../../components/text/CustomText'
import { useDelayedFocus } from '../../hooks/useDelayedFocus'
import { useLoad } from '../../hooks/useLoad'
import { useNoWayBack } from '../../hooks/useNoWayBack'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useTyped } from '../../hooks/useTyped'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { reportNameSubmitted, saveNameAndEmail } from '../../store/onboarding/nameAndEmail'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { profileErrors, profileToSend, wasPasted, type Profile } from './answerRules'
import { NextButton } from './components/NextButton'
import { useReferralCode } from './useReferralCode'

type Field = keyof Profile

const FIELDS: Field[] = ['firstName', 'lastName', 'email']
const NEXT_FIELD = { firstName: 'lastName', lastName: 'email', email: 'code' } as const

const INPUTS = {
  firstName: { label: 'First Name', position: 'first', autoComplete: 'given-name', autoCapitalize: 'words' },
  lastName: { label: 'Last Name', position: 'middle', autoComplete: 'family-name', autoCapitalize: 'words' },
  email: { label: 'Email', position: 'middle', autoComplete: 'email', autoCapitalize: 'none', inputMode: 'email' },
} as const

const FOCUS_AFTER_PASTE_MS = 100
const REFERRAL_GREEN = '#4EA588'

export function OnboardingNameEmail() {
  useNoWayBack()
  const dispatch = useAppDispatch()
  const { press, goForward, isWorking } = useOnboardingStep()
  const { firstName, lastName, email } = useAppSelector((state) => state.auth.currentUser)
  const [profile, setProfile, newest] = useTyped<Profile>({ firstName, lastName, email })
  const [touched, setTouched] = useState({ firstName: false, lastName: false, email: false })
  const referral = useReferralCode()
  // The card step names a bonus from it. Read there, it would come late on a slow line.
  useLoad(getPointsSystemMap, { refetch: 'never' })
  const errors = profileErrors(profile)

  const firstInput = useDelayedFocus()
  const inputs = { lastName: useRef<TextInput>(null), email: useRef<TextInput>(null), code: useRef<TextInput>(null) }
  // Do not move the focus if the user is already typing.
  const [hasBegun, setBegun] = useState(false)
  const afterPaste = useRef<ReturnType<typeof setTimeout>>(undefined)
  const refOf = (field: Field) => (field !== 'firstName' ? inputs[field] : hasBegun ? undefined : firstInput)
  const focusAfter = (field: Field) => inputs[NEXT_FIELD[field]].current?.focus()

  function change(field: Field, text: string) {
    const before = newest()
    setProfile({ ...before, [field]: text })
    const isNextEmpty = !{ ...before, code: referral.code }[NEXT_FIELD[field]]
    if (isNextEmpty && wasPasted(before[field], text)) {
      clearTimeout(afterPaste.current)
      afterPaste.current = setTimeout(focusAfter, FOCUS_AFTER_PASTE_MS, field)
    }
  }

  function leave(field: Field) {
    clearTimeout(afterPaste.current)
    setTouched((before) => ({ ...before, [field]: true }))
  }

  const submit = press(async () => {
    setTouched({ firstName: true, lastName: true, email: true })
    const typed = newest()
    const newestErrors = profileErrors(typed)
    if (FIELDS.some((field) => newestErrors[field])) return
    const fields = profileToSend(typed)
    if (!(await dispatch(saveNameAndEmail(fields)))) return
    Keyboard.dismiss()
    await dispatch(reportNameSubmitted(fields.email))
    await goForward()
  })

  return (
    <FormPage
      isCentred
      progress={0.35}
      title="Complete your profile"
      subtitle="We want to be on a first-name basis."
      footer={<NextButton disabled={FIELDS.some((field) => !profile[field])} isWorking={isWorking} onPress={submit} />}
    >
      {FIELDS.map((field) => (
        <TextField
          key={field}
          ref={refOf(field)}
          {...INPUTS[field]}
          placeholder={INPUTS[field].label}
          autoCorrect={false}
          returnKeyType="next"
          value={profile[field]}
          hasError={touched[field] && !!errors[field]}
          onChangeText={(text) => change(field, text)}
          onFocus={() => setBegun(true)}
          onBlur={() => leave(field)}
          onSubmitEditing={() => !profileErrors(newest())[field] && focusAfter(field)}
        />
      ))}
      <TextField
        ref={inputs.code}
        label="Referral Code"
        position="last"
        placeholder="Optional"
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="done"
        value={referral.code}
        onChangeText={referral.changeCode}
        onFocus={() => setBegun(true)}
        onSubmitEditing={() => submit()}
        style={referral.isKnown && styles.green}
      />
      <View style={styles.messages}>
        {!!referral.referrer && (
          <CustomText style={[styles.referrer, styles.green]}>Referred by {referral.referrer}</CustomText>
        )}
        {FIELDS.filter((field) => touched[field] && errors[field]).map((field) => (
          <ErrorMessage key={field} errorValue={errors[field]} />
        ))}
      </View>
    </FormPage>
  )
}

const styles = StyleSheet.create({
  messages: { marginTop: semanticSpacing.SPACER_3, gap: semanticSpacing.SPACER_1 },
  referrer: theme.textStyles.BODY_MD_STRONG,
  green: { color: REFERRAL_GREEN },
})
