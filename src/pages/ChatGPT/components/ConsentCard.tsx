import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { label: string; isChecked: boolean; onPress: () => void; text: ReactNode }

/**
 * A check box that is pressed anywhere on its card. Its text lies beside it: links inside a check box would be out of
 * reach of a keyboard and of screen readers.
 */
export function ConsentCard({ label, isChecked, onPress, text }: Props) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => onPress()}
      style={[styles.card, isChecked && styles.checkedCard]}
    >
      <Touchable
        role="checkbox"
        aria-checked={isChecked}
        aria-label={`${isChecked ? 'Checked' : 'Unchecked'} checkbox: ${label}`}
        activeOpacity={0.7}
        onPress={() => onPress()}
        style={[styles.circle, isChecked && styles.checkedCircle]}
      >
        {isChecked && <Icon name="checkmark" size={16} color={theme.colors.ICON_INVERSE} />}
      </Touchable>
      <CustomText style={styles.text}>{text}</CustomText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: semanticSpacing.SPACER_3,
    padding: semanticSpacing.SPACER_4,
    borderWidth: 1.5,
    borderColor: theme.BORDER_COLOR_GREY,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  checkedCard: { borderColor: theme.ZUVI_PURPLE },
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: theme.colors.BORDER_DEFAULT,
    borderRadius: 12,
  },
  checkedCircle: { borderColor: theme.ZUVI_PURPLE, backgroundColor: theme.ZUVI_PURPLE },
  text: { ...theme.textStyles.BODY_MD, flex: 1, paddingTop: 2, color: theme.colors.TEXT_PRIMARY },
})
