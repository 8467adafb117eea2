import type { ComponentProps } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { Page } from '../../components/layout/Page'
import { PICTURES } from '../../components/pictures/pictures'
import { useLightStatusBar } from '../../hooks/useLightStatusBar'
import { theme } from '../../theme/theme'

/** A page on the purple game board. */
export function GamePage(props: Pick<ComponentProps<typeof Page>, 'header' | 'footer' | 'contentStyle' | 'children'>) {
  useLightStatusBar()
  const backdrop = (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.ground]}>
      <Image source={PICTURES.GameBoard} resizeMode="cover" fadeDuration={0} style={styles.board} />
    </View>
  )
  return <Page scroll={false} backdrop={backdrop} {...props} />
}

const styles = StyleSheet.create({
  ground: { backgroundColor: theme.ZUVI_PURPLE },
  board: { width: '100%', height: '100%' },
})
