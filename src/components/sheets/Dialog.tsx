import { StyleSheet, View, type ViewProps } from 'react-native'

export type DialogProps = Pick<ViewProps, 'children' | 'aria-label'> & { onClose: () => void }

/** The frame of a sheet's content, for screen readers. */
export const Dialog = ({ onClose, ...rest }: DialogProps) => (
  <View {...rest} role="dialog" aria-modal style={styles.fills} />
)

const styles = StyleSheet.create({ fills: { flex: 1 } })
