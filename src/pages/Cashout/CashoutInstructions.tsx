import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { CashoutMethod } from '../../api/records/cashout'
import { FormButton } from '../../components/buttons/FormButton'
import { Emoji } from '../../components/icons/Emoji'
import { CheckBox } from '../../components/inputs/CheckBox'
import { TitleBar } from '../../components/layout/TitleBar'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { dollars } from '../../utils/points'
import { cashoutStyles } from './cashoutStyles'
import { CashoutFrame } from './shared/CashoutFrame'
import { PAYOUT_METHODS } from './shared/payoutMethods'

const TEXTS: Record<CashoutMethod, { secondStep: string; via: string }> = {
  TREMENDOUS: { secondStep: 'Choose a gift card and tell us where to send it', via: 'via gift card' },
  TREMENDOUS_PAYPAL: { secondStep: 'Provide your PayPal account details', via: 'via PayPal' },
}

export function CashoutInstructions() {
  const { method } = useParams<'CashoutInstructions'>()
  const stack = useStack()
  const press = useOnePress()
  const points = useAppSelector(({ auth }) => auth.currentUser.points)
  const [isAccepted, setAccepted] = useState(false)
  const { name, picture } = PAYOUT_METHODS[method]
  const { secondStep, via } = TEXTS[method]

  const payout = (
    <CustomText>
      Receive <CustomText style={cashoutStyles.amount}>{dollars(points)}</CustomText> {via}
    </CustomText>
  )
  const footer = (
    <>
      <View style={styles.acceptance}>
        <CheckBox
          checked={isAccepted}
          onPress={setAccepted}
          uncheckedBorderColor={theme.colors.GRAY_500}
          accessibilityLabel={isAccepted ? 'Terms Accepted' : 'Checkbox Button Tap to Accept Terms'}
        />
        <CustomText suppressHighlighting onPress={() => setAccepted(!isAccepted)} style={styles.terms}>
          By clicking "Begin Cash Out", your cash out will be confirmed and points will be deducted.
        </CustomText>
      </View>
      <FormButton
        isPrimary
        title="Begin Cash Out"
        disabled={!isAccepted}
        onPress={press(() => stack.navigate('CashoutEmailPage', { method }))}
      />
    </>
  )
  return (
    <CashoutFrame header={<TitleBar onClose={() => stack.goBack()} />} footer={footer} contentStyle={styles.content}>
      <View style={styles.frame}>
        <Picture name={picture} size={72} />
      </View>
      <CustomText role="heading" style={[cashoutStyles.title, cashoutStyles.centred]}>
        Cash Out to {name}
      </CustomText>
      <View style={[cashoutStyles.card, styles.steps]}>
        <Step emoji="lock" text="Verify your Zuvi account" />
        <Step emoji="handshake" text={secondStep} />
        <Step emoji="moneybag" text={payout} />
      </View>
    </CashoutFrame>
  )
}

function Step({ emoji, text }: { emoji: string; text: ReactNode }) {
  return (
    <View style={styles.step}>
      <View style={styles.sign}>
        <Emoji aria-hidden name={emoji} size={18} />
      </View>
      <CustomText style={styles.stepText}>{text}</CustomText>
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4, SPACER_5 } = semanticSpacing

const circle = (size: number) =>
  ({ width: size, height: size, borderRadius: size / 2, alignItems: 'center', justifyContent: 'center' }) as const

const styles = StyleSheet.create({
  content: { paddingTop: 0, justifyContent: 'center', gap: SPACER_5 },
  frame: { ...circle(112), alignSelf: 'center', backgroundColor: 'white' },
  steps: { gap: SPACER_4 },
  step: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  sign: { ...circle(38), backgroundColor: theme.ZUVI_VIOLET },
  stepText: { ...theme.textStyles.BODY_LG, flex: 1, color: theme.colors.TEXT_PRIMARY },
  acceptance: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3, marginBottom: SPACER_2 },
  terms: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.DARK_GREY },
})
