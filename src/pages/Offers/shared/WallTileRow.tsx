import { Image, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { PICTURES } from '../../../components/pictures/pictures'
import { theme } from '../../../theme/theme'
import { useWallPress } from './useWallPress'

const WALLS = [
  { type: 'adjoe', name: 'Dedud Ired', art: PICTURES.ZuviDedudIred },
  { type: 'besitos', name: 'Raroz Urud', art: PICTURES.ZuviRarozUrud },
] as const

/** The picture tiles of the two partner game walls. */
export function WallTileRow({ size }: { size: 'small' | 'half' }) {
  const openWall = useWallPress('[Offerwall]')

  return (
    <View style={styles.row}>
      {WALLS.map(({ type, name, art }) => (
        <Touchable key={type} aria-label={name} onPress={() => openWall(type)} style={[styles.tile, styles[size]]}>
          <Image source={art} resizeMode="stretch" style={styles.art} />
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around', gap: 5 },
  tile: { flex: 1 },
  half: { height: 160 },
  small: { maxWidth: 145, height: 135 },
  art: { width: '100%', height: '100%', borderRadius: theme.BUTTON_BORDER_RADIUS },
})
