import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { useLoad } from '../../../hooks/useLoad'
import { getBundleForUser } from '../../../store/bundleFakeDoor/bundleFakeDoorOperations'
import { useHasRead } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = {
  /** The first page fetches the offer in any case, the others only while it is unread: they may be opened directly. */
  isFirst?: boolean
  children: ReactNode
}

/** Renders what a page says of the offer once it has been read. */
export function OfferContent({ isFirst = false, children }: Props) {
  const hasRead = useHasRead(getBundleForUser)
  const load = useLoad(getBundleForUser, { refetch: 'never', enabled: isFirst || !hasRead })
  if (hasRead) return children
  return <LoadView load={load} what="the offer" placeholder={null} style={styles.message} />
}

const styles = StyleSheet.create({
  // It also stands on the dark background.
  message: { margin: semanticSpacing.SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
})
