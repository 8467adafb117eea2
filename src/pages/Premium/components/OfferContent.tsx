import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { useLoad } from '../../../hooks/useLoad'
import { getBundleForUser } from '../../../store/bundleFakeDoor/bundleFakeDoorOperations'
import { useHasRead } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** Renders what a page says of the offer once it has been read: the page may be opened directly. */
export function OfferContent({ children }: { children: ReactNode }) {
  const load = useLoad(getBundleForUser, { refetch: 'never' })
  if (useHasRead(getBundleForUser)) return children
  return <LoadView load={load} what="the offer" placeholder={null} style={styles.message} />
}

const styles = StyleSheet.create({
  // It also stands on the dark background.
  message: { margin: semanticSpacing.SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
})
