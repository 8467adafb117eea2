import { StyleSheet, View, type ViewProps } from 'react-native'

export type DialogProps = Pick<ViewProps, 'children' | 'aria-label'> & { onClose: () => void }

/** The frame of a sheet's content, for screen readers. */
export const Dialog = ({ children, 'aria-label': label }: DialogProps) => (
  <View role="dialog" aria-label={label} aria-modal style={styles.fills}>
    {children}
  </View>
)

const styles = StyleSheet.create({ fills: { flex: 1 } })
