import { StyleSheet } from 'react-native'
import { Picture } from '../pictures/Picture'

export type BadgeStatus = 'check' | 'error'

/** A green check or a red mark on the lower right corner of its parent, which is `on` points across. */
export function StatusBadge({ status, on }: { status: BadgeStatus; on: number }) {
  return <Picture name={`${status}Status`} size={on >= 80 ? 24 : 16} style={styles.corner} />
}

const styles = StyleSheet.create({ corner: { position: 'absolute', right: -2, bottom: -2 } })
