/*
 * Draws one choice as a pressable row whose border shows whether it is chosen. It keeps no state:
 * the page passes `isChosen` and updates it in `onPress`. Whether one or several rows can be
 * chosen is therefore up to the page; `kind` changes only the role and the look.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

type Props = {
  /** A "consent" is a checkbox with a visible tick. */
  kind?: 'radio' | 'checkbox' | 'consent'
  /**
   * Read out by screen readers in place of the row's text.
   */
  label?: string
  isChosen: boolean
  onPress: () => void
  children: ReactNode
}

export function ChoiceRow({ kind = 'radio', label, isChosen, onPress, children }: Props) {
  // 'consent' is not an accessibility role, so it becomes 'checkbox' below; the other two kinds
  // are roles already.
  const isConsent = kind === 'consent'
  return (
    <Touchable
      role={isConsent ? 'checkbox' : kind}
      aria-label={label}
      aria-checked={isChosen}
      activeOpacity={0.7}
      onPress={onPress}
      style={[styles.row, isConsent && styles.outlined, isChosen && styles.chosen]}
    >
      <CustomText style={styles.text}>{children}</CustomText>
      {isConsent && (
        <View style={[styles.tick, isChosen && styles.ticked]}>
          {isChosen && <Icon name="checkmark" size={16} color="white" />}
        </View>
      )}
    </Touchable>
  )
}

/**
 * Later styles win, so `chosen` must follow `outlined` in the row's list for a ticked consent to
 * turn purple. Plain rows have a border too, white on white, so that choosing one does not shift
 * the text.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: 15,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1,
    borderColor: 'white',
    backgroundColor: 'white',
  },
  outlined: { borderColor: theme.BORDER_COLOR_GREY },
  chosen: { borderColor: theme.ZUVI_PURPLE },
  text: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
  tick: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: theme.colors.BG_SUBTLE,
  },
  ticked: { backgroundColor: theme.ZUVI_PURPLE },
})
