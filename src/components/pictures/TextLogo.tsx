import Svg, { Path, type SvgProps } from 'react-native-svg'
import { theme } from '../../theme/theme'

const WORDMARK =
  'M0.35 3.2Q0.35 2.6 0.95 2.6L13.75 2.6Q14.35 2.6 14.35 3.2L14.35 6.05Q14.35 6.65 13.98 7.12L5.97 17.26Q5.9 17.35 6.02 17.35L13.75 17.35Q14.35 17.35 14.35 17.95L14.35 20.3Q14.35 20.9 13.75 20.9L0.95 20.9Q0.35 20.9 0.35 20.3L0.35 17.45Q0.35 16.85 0.72 16.38L8.73 6.24Q8.8 6.15 8.68 6.15L0.95 6.15Q0.35 6.15 0.35 5.55ZM16.55 8.4L19.2 8.4Q19.8 8.4 19.8 9L19.8 15.35A2.15 2.25 0 0 0 24.1 15.35L24.1 9Q24.1 8.4 24.7 8.4L27.35 8.4Q27.95 8.4 27.95 9L27.95 15.15A6 6 0 0 1 15.95 15.15L15.95 9Q15.95 8.4 16.55 8.4ZM29 8.97Q28.8 8.4 29.4 8.4L32.3 8.4Q32.9 8.4 33.07 8.97L35.16 15.86Q35.25 16.15 35.34 15.86L37.43 8.97Q37.6 8.4 38.2 8.4L41.1 8.4Q41.7 8.4 41.5 8.97L37.45 20.33Q37.25 20.9 36.65 20.9L33.85 20.9Q33.25 20.9 33.05 20.33ZM42.65 9Q42.65 8.4 43.25 8.4L45.9 8.4Q46.5 8.4 46.5 9L46.5 20.3Q46.5 20.9 45.9 20.9L43.25 20.9Q42.65 20.9 42.65 20.3ZM42.03 3.6A2.55 2.55 0 1 1 47.13 3.6A2.55 2.55 0 1 1 42.03 3.6Z'

/** The wordmark, 48 by 23. It has no view box: another width changes the canvas, not the letters. */
export function TextLogo(props: Omit<SvgProps, 'children'>) {
  return (
    <Svg role="img" accessibilityLabel="Zuvi" width={48} height={23} fill="none" {...props}>
      <Path d={WORDMARK} fill={theme.ZUVI_BLACK} />
    </Svg>
  )
}
