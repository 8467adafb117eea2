import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native'
import { Sweeping, useSweep, type Sweep } from '../../../components/feedback/Sweeping'
import { Gradient } from '../../../components/gradients/Gradient'
import { semanticRadius } from '../../../theme/semanticRadius'

type Props = {
  width?: DimensionValue
  height?: number
  borderRadius?: number
  style?: StyleProp<ViewStyle>
  /** From `useSweep`, to move the shine of several blocks as one. */
  sharedAnimation?: Sweep
  shimmer?: boolean
}

const TRAVEL = 400
const CLEAR = 'rgba(255, 255, 255, 0)'

/** One block of the skeleton. */
export function GhostState({
  width = '100%',
  height = 80,
  borderRadius = semanticRadius.RADIUS_LARGE,
  style,
  sharedAnimation,
  shimmer = true,
}: Props) {
  return (
    <View style={[styles.block, { width, height, borderRadius }, style]}>
      {shimmer && <Shine sharedAnimation={sharedAnimation} />}
    </View>
  )
}

function Shine({ sharedAnimation }: Pick<Props, 'sharedAnimation'>) {
  const own = useSweep(sharedAnimation ? undefined : 1500)
  return (
    <Sweeping sweep={sharedAnimation ?? own} travel={TRAVEL} style={styles.band}>
      <Gradient
        colors={[CLEAR, CLEAR, 'rgba(255, 255, 255, 0.28)', CLEAR, CLEAR]}
        locations={[0, 0.2, 0.5, 0.8, 1]}
        start={{ x: 0, y: 1 }}
        end={{ x: 0.364, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
    </Sweeping>
  )
}

const styles = StyleSheet.create({
  block: { backgroundColor: 'rgba(227, 214, 249, 0.5)', overflow: 'hidden' },
  band: { width: '500%', height: '100%' },
})
