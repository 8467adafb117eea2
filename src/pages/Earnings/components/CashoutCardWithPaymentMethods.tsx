import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { BelowMinimumSheet } from '../../Cashout/shared/BelowMinimumSheet'
import { ConversionRow } from '../../Cashout/shared/ConversionRow'
import { MethodRow } from '../../Cashout/shared/MethodRow'
import { CASHOUT_METHODS } from '../../Cashout/shared/payoutMethods'
import { useMethodChoice } from '../../Cashout/shared/useMethodChoice'
import { BalanceBlock } from './BalanceBlock'
import { InfoButton } from './InfoButton'

export function CashoutCardWithPaymentMethods({ onInfoPress }: { onInfoPress: () => void }) {
  const navigation = useNavigation()
  const points = useAppSelector(({ auth }) => auth.currentUser.points)
  const { sheet, handleCashout } = useMethodChoice('[EarningsPage] Cashout Method Selected', (method) =>
    navigation.navigate('Cashout', { screen: 'CashoutInstructions', params: { method } }),
  )

  return (
    <View>
      <BalanceBlock unit="PTS" style={styles.balance} />
      <View style={styles.panel}>
        <View>
          <View style={styles.header}>
            <CustomText role="heading" style={styles.title}>
              {'Instant Cash Out '}
            </CustomText>
            <InfoButton size={20} color={theme.colors.ICON_SECONDARY} onPress={onInfoPress} style={styles.info} />
          </View>
          <CustomText style={styles.line}>
            Choose between Venmo, PayPal, Visa Prepaid, Amazon gift cards and more.
          </CustomText>
        </View>
        <ConversionRow points={points} unit="PTS" />
        {CASHOUT_METHODS.map((method) => (
          <MethodRow key={method} method={method} buttonText="Cash Out" onPress={handleCashout} />
        ))}
      </View>
      <BelowMinimumSheet ref={sheet} isEarningsPageExperimentEnabled />
    </View>
  )
}

const { SPACER_2, SPACER_4, SPACER_5, SPACER_7 } = semanticSpacing
const OVERLAP = SPACER_7

const styles = StyleSheet.create({
  balance: { paddingBottom: SPACER_5 + OVERLAP },
  panel: {
    marginTop: -OVERLAP,
    padding: SPACER_5,
    paddingTop: SPACER_2,
    gap: SPACER_4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  info: { alignItems: 'flex-start' },
  line: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
