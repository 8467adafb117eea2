import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { BalanceBlock } from './BalanceBlock'
import { InfoButton } from './InfoButton'

type Props = { onCashoutPress: () => void; onInfoPress: () => void }

export function CashoutCardSmall({ onCashoutPress, onInfoPress }: Props) {
  const press = useOnePress()
  return (
    <BalanceBlock unit="pts">
      <View style={styles.row}>
        <Touchable activeOpacity={0.7} onPress={press(onCashoutPress)} style={styles.button}>
          <CustomText style={styles.title}>Cash Out</CustomText>
        </Touchable>
        <InfoButton size={28} color={theme.colors.ICON_INVERSE} onPress={onInfoPress} />
      </View>
    </BalanceBlock>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: semanticSpacing.SPACER_2 },
  button: {
    flex: 1,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
})
