import type { ViewProps } from 'react-native'
import { theme } from '../../theme/theme'
import { Gradient } from '../gradients/Gradient'
import type { GradientShape } from '../gradients/gradientLine'

/** A gradient at the angle of the app's cards; the light one unless `colors` says otherwise. */
export function CardGradient({
  colors = theme.LIGHT_GRADIENT_COLOR,
  ...rest
}: ViewProps & Partial<Pick<GradientShape, 'colors'>>) {
  return <Gradient {...rest} colors={colors} angle={theme.GRADIENT_ANGLE} angleCenter={theme.GRADIENT_ANGLE_CENTER} />
}
