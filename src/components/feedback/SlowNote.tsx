import { StyleSheet } from 'react-native'
import { SLOW_AFTER } from '../../hooks/loader'
import { useAnnouncement } from '../../hooks/useAnnouncement'
import { useHasWaited } from '../../hooks/useHasWaited'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'

/** Render it for as long as a wait lasts: after 8 seconds it says that this takes longer than usual. */
export function SlowNote({ what = 'This' }: { what?: string }) {
  const isSlow = useHasWaited(SLOW_AFTER)
  const text = `${what} is taking longer than usual.`
  useAnnouncement(isSlow && text)
  if (!isSlow) return null
  return (
    <CustomText aria-live="polite" style={styles.note}>
      {text}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  note: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
