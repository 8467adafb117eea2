import { StyleSheet, View } from 'react-native'
import type { BankFeeItem } from '../../../api/records/bankFees'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { shorten } from '../../../utils/shorten'
import { savingsStyles } from '../../Savings/shared/savingsStyles'
import { feeDate } from '../bankFeeRules'

const BADGES = new Map([
  ['FOREIGN', { backgroundColor: theme.ZUVI_BLUSH } as const],
  ['OVERDRAFT', { backgroundColor: '#6766D2', color: 'white' } as const],
  ['BANKING', { backgroundColor: theme.ZUVI_PEACH } as const],
  ['ATM', { backgroundColor: '#8B5FAA', color: 'white' } as const],
])

export function FeeRow({ fee: { name, date, amount, feeType } }: { fee: BankFeeItem }) {
  return (
    <View role="listitem" style={[savingsStyles.card, savingsStyles.row]}>
      <View style={savingsStyles.main}>
        <CustomText numberOfLines={1} style={savingsStyles.text}>
          {shorten(name, 30)}
        </CustomText>
        <View style={savingsStyles.row}>
          <CustomText style={savingsStyles.detail}>{feeDate(date)}</CustomText>
          {!!feeType && (
            <CustomText numberOfLines={1} style={[styles.badge, BADGES.get(feeType)]}>
              {feeType}
            </CustomText>
          )}
        </View>
      </View>
      <CustomText style={savingsStyles.title}>{`${amount < 0 ? '-' : ''}$${Math.abs(amount)}`}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    ...theme.textStyles.BODY_XS_STRONG,
    flexShrink: 1,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 9,
    overflow: 'hidden',
    color: theme.ZUVI_BLACK,
    backgroundColor: theme.ZUVI_VIOLET,
  },
})
