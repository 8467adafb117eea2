import { StyleSheet, View } from 'react-native'
import { useAnnouncement } from '../../hooks/useAnnouncement'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import { LinkText } from '../text/LinkText'

type Props = { message: string; onRetry: () => void }

/** An error message with a retry link. */
export function LoadFailure({ message, onRetry }: Props) {
  useAnnouncement(message)
  return (
    <View style={styles.failure}>
      <CustomText style={styles.message}>{message}</CustomText>
      <LinkText onPress={onRetry} style={styles.retry}>
        Try again
      </LinkText>
    </View>
  )
}

const styles = StyleSheet.create({
  failure: { alignItems: 'center' },
  message: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  retry: { padding: semanticSpacing.SPACER_3 },
})
