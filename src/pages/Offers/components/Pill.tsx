import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

type Props = { text: string; hasClock?: boolean; color?: string }

/** A small badge for a countdown or a boost. */
export function Pill({ text, hasClock, color = '#DED8FB' }: Props) {
  return (
    <View style={[styles.pill, { backgroundColor: color }]}>
      {hasClock && <Icon name="time-outline" size={12} color={theme.ZUVI_BLACK} />}
      <CustomText style={styles.text}>{text}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: { height: 20, flexDirection: 'row', alignItems: 'center', gap: 3, paddingHorizontal: 6, borderRadius: 6 },
  text: { ...theme.textStyles.BODY_XS_STRONG, color: theme.ZUVI_BLACK, fontVariant: ['tabular-nums'] },
})
