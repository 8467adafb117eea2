import { StyleSheet, View } from 'react-native'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useLoad } from '../../hooks/useLoad'
import { getCashoutInformation } from '../../store/cashout/cashoutOperations'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { dollars } from '../../utils/points'
import { cashoutStyles } from './cashoutStyles'
import { PreviousCashouts } from './components/PreviousCashouts'
import { BelowMinimumSheet } from './shared/BelowMinimumSheet'
import { CashoutFrame } from './shared/CashoutFrame'
import { ConversionRow } from './shared/ConversionRow'
import { MethodRow } from './shared/MethodRow'
import { CASHOUT_METHODS } from './shared/payoutMethods'
import { useMethodChoice } from './shared/useMethodChoice'

export function CashoutLandingPage() {
  const stack = useStack()
  const points = useAppSelector(({ auth }) => auth.currentUser.points)
  const { sheet, handleCashout } = useMethodChoice('Cashout Method Selected', (method) =>
    stack.navigate('CashoutInstructions', { method }),
  )
  useLoad(getCashoutInformation, { refetch: 'never' })

  return (
    <CashoutFrame header={<TitleBar onClose={() => closeFlow(stack)} />} contentStyle={cashoutStyles.content}>
      <View style={cashoutStyles.card}>
        <CustomText role="heading" style={cashoutStyles.title}>
          Instant Cash Out
        </CustomText>
        <CustomText style={[cashoutStyles.description, styles.description]}>
          Instantly cash out to PayPal, Amazon gift cards and more.
        </CustomText>
        <ConversionRow points={points} unit="pts" />
      </View>
      {CASHOUT_METHODS.map((method) => (
        <View key={method} style={cashoutStyles.card}>
          <MethodRow method={method} details={dollars(points)} buttonText="Select" onPress={handleCashout} />
        </View>
      ))}
      <PreviousCashouts />
      <BelowMinimumSheet ref={sheet} />
    </CashoutFrame>
  )
}

const styles = StyleSheet.create({
  description: { marginTop: semanticSpacing.SPACER_1, marginBottom: semanticSpacing.SPACER_4 },
})
