import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { theme } from '../../theme/theme'

/** The height includes the status bar. Under a very tall one the header grows, so that nothing is cut off. */
export function HeaderFrame({ height, children }: PropsWithChildren<{ height?: number }>) {
  const { top } = useSafeAreaInsets()
  return <View style={[styles.frame, { minHeight: height, paddingTop: top }]}>{children}</View>
}

const styles = StyleSheet.create({
  frame: { justifyContent: 'center', backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
})
