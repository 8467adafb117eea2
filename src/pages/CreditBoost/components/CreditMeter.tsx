import Svg, { Circle, Path } from 'react-native-svg'
import { theme } from '../../../theme/theme'

const COLORS = [theme.ZUVI_PEACH, '#FFC23D', theme.colors.PURPLE_500, theme.ZUVI_PURPLE]
const RADIUS = 80
const GAP_DEGREES = 2

/** On the half circle, from 0 degrees at the left to 180 at the right. */
function pointAt(degrees: number, radius = RADIUS) {
  const angle = (degrees * Math.PI) / 180
  return `${100 - radius * Math.cos(angle)} ${100 - radius * Math.sin(angle)}`
}

export function CreditMeter({ width }: { width: number }) {
  return (
    <Svg aria-hidden width={width} height={width * 0.56} viewBox="0 0 200 112">
      {COLORS.map((color, index) => (
        <Path
          key={color}
          d={`M${pointAt(index * 45 + GAP_DEGREES)}A${RADIUS} ${RADIUS} 0 0 1 ${pointAt((index + 1) * 45 - GAP_DEGREES)}`}
          stroke={color}
          strokeWidth={24}
          fill="none"
        />
      ))}
      <Path d={`M${pointAt(60, 6)}L${pointAt(150, 62)}L${pointAt(240, 6)}Z`} fill={theme.ZUVI_DARK_PURPLE} />
      <Circle cx={100} cy={100} r={10} fill={theme.ZUVI_DARK_PURPLE} />
    </Svg>
  )
}
