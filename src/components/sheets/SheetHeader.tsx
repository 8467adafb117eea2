import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CloseButton } from '../buttons/CloseButton'
import { STICKY_RETENTION } from '../buttons/hitSlop'
import { CustomText } from '../text/CustomText'

type Props = { title?: string; action?: ReactNode; onClose: () => void; style?: StyleProp<ViewStyle> }

/** The top row of a `Sheet`: the title and a round close button. */
export function SheetHeader({ title, action, onClose, style }: Props) {
  return (
    <View style={[styles.header, style]}>
      {!!title && (
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
      )}
      {action}
      <CloseButton
        size={20}
        hitSlop={8}
        pressRetentionOffset={STICKY_RETENTION}
        style={styles.close}
        onPress={onClose}
      />
    </View>
  )
}

const { SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: SPACER_3,
    paddingHorizontal: SPACER_5,
    paddingBottom: SPACER_3,
  },
  title: { ...theme.textStyles.HEADING_SM, flex: 1, color: theme.ZUVI_BLACK },
  close: { width: 28, height: 28, borderRadius: 14, backgroundColor: '#ECEAF3' },
})
