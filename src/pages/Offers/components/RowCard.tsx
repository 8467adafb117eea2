import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { cardStyles } from './cardStyles'

type Props = { leading: ReactNode; title: string; details: ReactNode; buttonText: string; style?: StyleProp<ViewStyle> }

/** The layout of a one-line game card. Its parent makes the whole of it pressable, so the button is only drawn. */
export function RowCard({ leading, title, details, buttonText, style }: Props) {
  const isNarrow = useWindowDimensions().width < 375
  return (
    <View style={[styles.card, isNarrow && styles.narrowCard, style]}>
      <View style={styles.leading}>{leading}</View>
      <View style={styles.texts}>
        <CustomText numberOfLines={1} style={cardStyles.name}>
          {title}
        </CustomText>
        <View style={styles.details}>{details}</View>
      </View>
      <View style={[cardStyles.button, styles.button, isNarrow && styles.narrowButton]}>
        <CustomText numberOfLines={1} style={cardStyles.buttonText}>
          {buttonText}
        </CustomText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    height: 89,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 19,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
    // Sets the card off inside a white card or sheet.
    borderWidth: 1,
    borderColor: theme.colors.PURPLE_100,
  },
  narrowCard: { paddingHorizontal: 14 },
  leading: { width: 55 },
  texts: { flex: 1, gap: 2, marginRight: 4 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  button: { width: 98, height: 40, paddingHorizontal: 4 },
  narrowButton: { width: 84 },
})
