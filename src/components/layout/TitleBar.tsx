import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOnePress } from '../../hooks/useOnePress'
import { theme } from '../../theme/theme'
import { BackButton } from '../buttons/BackButton'
import { CloseButton } from '../buttons/CloseButton'
import { ICON_BUTTON_SIZE } from '../buttons/IconButton'
import { CustomText } from '../text/CustomText'

type Props = {
  /** A string, or an element such as `<TextLogo />`. */
  title?: ReactNode
  /** Adds a back button at the left. */
  onBack?: () => unknown
  /** Adds a close button at the right. */
  onClose?: () => unknown
  /** Replaces the back button. */
  left?: ReactNode
  /** Replaces the close button. */
  right?: ReactNode
  color?: string
}

/**
 * The top row of a page that the navigator gives no header. Its arrow and cross have a guard of their own against
 * double presses, so they work while a button of the page waits for an answer.
 */
export function TitleBar({ title, onBack, onClose, left, right, color = theme.ZUVI_BLACK }: Props) {
  const press = useOnePress()
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        {left ?? (onBack && <BackButton size={32} color={color} onPress={press(() => void onBack())} />)}
      </View>
      {typeof title === 'string' ? (
        <CustomText role="heading" numberOfLines={1} style={[styles.title, { color }]}>
          {title}
        </CustomText>
      ) : (
        title
      )}
      <View style={[styles.side, styles.right]}>
        {right ?? (onClose && <CloseButton color={color} onPress={press(() => void onClose())} />)}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  side: { flex: 1, minWidth: ICON_BUTTON_SIZE, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { ...theme.textStyles.BODY_LG_STRONG, flexShrink: 1 },
})
