import { StyleSheet, View } from 'react-native'
import type { BundleOption } from '../../../api/records/premium'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { premiumStyles } from '../premiumStyles'
import { Badge } from './Badge'

type Props = { plan: BundleOption; isSelected: boolean; onPress: () => void }

export function PlanCard({ plan, isSelected, onPress }: Props) {
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      activeOpacity={0.8}
      onPress={onPress}
      style={[styles.card, isSelected && styles.selected]}
    >
      <View style={premiumStyles.row}>
        <CustomText style={styles.heading}>{plan.price}</CustomText>
        <CustomText style={styles.heading}>For {plan.period} </CustomText>
      </View>
      <View style={premiumStyles.row}>
        {isSelected ? (
          !!plan.badge && <Badge isFilled text={plan.badge} />
        ) : (
          <View style={styles.more}>
            <CustomText style={styles.moreText}>See plan details</CustomText>
            <Icon name="chevron-down" size={14} color={theme.ZUVI_PURPLE} />
          </View>
        )}
        <CustomText style={styles.aside}>Amount vested: {plan.savings}</CustomText>
      </View>
      {isSelected && (
        <View style={styles.details}>
          <View style={sharedStyles.sectionDivider} />
          {plan.lineItems.map(({ name, amount }, index) => (
            <View key={index} style={premiumStyles.row}>
              <CustomText style={styles.item}>{name}</CustomText>
              <CustomText style={styles.item}>{amount}</CustomText>
            </View>
          ))}
          <CustomText style={styles.aside}>*with {plan.apr} APR</CustomText>
        </View>
      )}
    </Touchable>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing
const { colors, textStyles } = theme

const styles = StyleSheet.create({
  card: {
    padding: SPACER_4,
    gap: SPACER_2,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1.75,
    borderColor: colors.BG_ELEVATED,
    backgroundColor: colors.BG_ELEVATED,
  },
  selected: { borderColor: theme.ZUVI_PURPLE, backgroundColor: '#f5f1fc' },
  heading: { ...textStyles.BODY_LG_STRONG, color: colors.TEXT_PRIMARY },
  more: { flexDirection: 'row', alignItems: 'center', gap: SPACER_1 },
  moreText: { ...textStyles.BODY_SM_STRONG, color: colors.TEXT_BRAND },
  aside: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY, marginLeft: 'auto' },
  details: { marginTop: SPACER_1, gap: SPACER_3 },
  item: { ...textStyles.BODY_MD, color: colors.TEXT_PRIMARY, flexShrink: 1 },
})
