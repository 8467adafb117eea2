import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { CASHOUT_IN_REVIEW } from '../../api/records/cashout'
import { FormButton } from '../../components/buttons/FormButton'
import { Icon } from '../../components/icons/Icon'
import { TextField } from '../../components/inputs/TextField'
import { CustomText } from '../../components/text/CustomText'
import { useParams, useStack } from '../../hooks/navigation'
import { useDelayedFocus } from '../../hooks/useDelayedFocus'
import { useOnePress } from '../../hooks/useOnePress'
import { useTyped } from '../../hooks/useTyped'
import { verify2FAWithFacetec } from '../../store/cashout/cashoutOperations'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import { useAppDispatch, useAppSelector, useAppStore } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { withoutBlanks } from '../../utils/mask'
import { cashoutStyles } from './cashoutStyles'
import { BackBar } from './components/BackBar'
import { StateNotice } from './components/StateNotice'
import { CashoutFrame } from './shared/CashoutFrame'
import { usePayoutStep, type Outcome } from './usePayoutStep'

const SHORTEST_CODE = 4

export function CashoutVerificationPage() {
  const order = useParams<'CashoutVerificationPage'>()
  const stack = useStack()
  const store = useAppStore()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const field = useDelayedFocus()
  // Not while a change of number may have worked or not.
  const phoneNumber = useAppSelector(({ auth }) => !auth.mayHaveNewNumber && auth.currentUser.phoneNumber)
  const [verificationCode, setVerificationCode, newest] = useTyped('')
  const [isBusy, setBusy] = useState(false)
  const trackSuccess = () =>
    analytics.trackWithProperties('Cashout Success', { points: store.getState().cashout.payoutPoints })
  const { isHeld, notice, showOutcome } = usePayoutStep(order, { isAtRest: !isBusy, onFound: trackSuccess })

  const toFaceCheck = (outcome: Outcome) => stack.replace('FacetecIntroPage', { ...order, ...outcome })

  async function handleVerificationCode() {
    const points = store.getState().auth.currentUser.points
    analytics.trackWithProperties('Press Cashout Button', { points })
    Keyboard.dismiss()
    setBusy(true)
    try {
      const { facetecEnabled, ...outcome } = await dispatch(
        verify2FAWithFacetec({ ...order, verificationCode: newest() }),
      ).unwrap()
      if (facetecEnabled) return toFaceCheck(outcome)
      trackSuccess()
      showOutcome({ ...outcome, opensLink: !outcome.isCashoutInReview })
    } catch (failure) {
      if (failure === CASHOUT_IN_REVIEW) return toFaceCheck({ link: '', isCashoutInReview: true })
      if (!wasSkipped(failure)) analytics.trackWithProperties('Cashout Error', { points })
      setBusy(false)
    }
  }

  const footer = (
    <>
      {notice && <StateNotice state={notice} />}
      <FormButton
        isPrimary
        title="Verify"
        disabled={verificationCode.length < SHORTEST_CODE}
        loading={isBusy}
        onPress={press(handleVerificationCode)}
      />
    </>
  )
  return (
    <CashoutFrame header={<BackBar isHeld={isHeld} />} footer={footer} contentStyle={cashoutStyles.content}>
      <CustomText role="heading" style={cashoutStyles.title}>
        Verify Zuvi Account
      </CustomText>
      <CustomText style={cashoutStyles.description}>
        Provide the verification code we sent to{' '}
        <CustomText style={theme.textStyles.BODY_LG_STRONG}>{phoneNumber || 'your phone'}</CustomText> to proceed with
        the cash out.
      </CustomText>
      <TextField
        ref={field}
        label="Code"
        placeholder="000000"
        keyboardType="phone-pad"
        autoComplete="one-time-code"
        returnKeyType="next"
        readOnly={isBusy}
        value={verificationCode}
        onChangeText={(text) => setVerificationCode(withoutBlanks(text))}
        containerStyle={cashoutStyles.fields}
      />
      <View style={styles.assurance}>
        <Icon name="lock-closed" size={14} color={theme.colors.ICON_BRAND} />
        <CustomText style={styles.assuranceText}>Two-Factor Verification</CustomText>
      </View>
    </CashoutFrame>
  )
}

const styles = StyleSheet.create({
  assurance: { flexDirection: 'row', alignItems: 'center', gap: semanticSpacing.SPACER_2 },
  assuranceText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
