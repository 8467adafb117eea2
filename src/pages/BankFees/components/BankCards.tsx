import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { BankFeeSummary } from '../../../api/records/bankFees'
import { Touchable } from '../../../components/buttons/Touchable'
import { CardGradient } from '../../../components/cards/CardGradient'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { TASK_CARD_HEIGHT } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { SavingsCard } from '../../Savings/shared/SavingsCard'
import { savingsStyles } from '../../Savings/shared/savingsStyles'
import { bankCardTexts } from '../bankFeeRules'

/** One card for each bank, and one that leads to a bank with lower fees. */
export function BankCards() {
  const banks = useAppSelector(({ bankFees }) => bankFees.allBankFeeData)
  return (
    <View style={savingsStyles.list}>
      {banks.map((bank) => (
        <BankFeeSummaryItem key={bank.itemId} bankFeeData={bank} />
      ))}
      <LowFeeBankingItem />
    </View>
  )
}

function BankFeeSummaryItem({ bankFeeData }: { bankFeeData: BankFeeSummary }) {
  const navigation = useNavigation()

  function open() {
    analytics.track('[BankFeeBeta] Open Bank Fee List')
    navigation.navigate('BankFees', { screen: 'BankFeeList', params: { plaidItemId: bankFeeData.itemId } })
  }

  return <SavingsCard {...bankCardTexts(bankFeeData)} buttonText="Get Refund" onPress={open} />
}

function LowFeeBankingItem() {
  const navigation = useNavigation()
  const press = useOnePress()

  function open() {
    analytics.track('[BankFeeBeta] Clicked Low Fee Banks Card')
    navigation.navigate('LowFeeBankAffiliates')
  }

  return (
    <Touchable onPress={press(open)}>
      <CardGradient style={[savingsStyles.row, styles.card]}>
        <CustomText numberOfLines={1} style={[savingsStyles.title, savingsStyles.main]}>
          Check out banks with lower fees
        </CustomText>
        <Icon name="chevron-forward" />
      </CardGradient>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    height: TASK_CARD_HEIGHT,
    paddingHorizontal: semanticSpacing.SPACER_5,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
  },
})
