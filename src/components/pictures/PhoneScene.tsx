import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { theme } from '../../theme/theme'
import { Gradient } from '../gradients/Gradient'
import { GradientFader } from '../gradients/GradientFader'
import { CustomText } from '../text/CustomText'
import { Picture } from './Picture'

type Props = {
  title?: string
  /** Text only where it matters; `null` renders a placeholder bar. */
  rows?: readonly (string | null)[]
  /** The index of the row that the hand points at. */
  press?: number
  /** That row ends in the switch to press. */
  hasSwitch?: boolean
  /** A system dialog with centred choices, or a page of settings. */
  kind?: 'dialog' | 'list'
  /** Rendered on the phone's screen, above the rows. */
  children?: ReactNode
  height?: number
  /** The page's colour, in six hex digits: the phone fades into it. */
  pageColor?: string
}

const WIDTH = 230
const FRAME = WIDTH * 0.032
const RADIUS = WIDTH * 0.15
const BODY = ['#A684F7', theme.ZUVI_PURPLE, '#4B1BB0'] as const
const SCREEN = [theme.colors.PURPLE_100, 'white'] as const

/** An illustration of a phone that shows what to press on a screen outside the app. */
export function PhoneScene({
  title,
  rows = [],
  press,
  hasSwitch,
  kind = 'dialog',
  children,
  height = 300,
  pageColor = theme.PRIMARY_BACKGROUND_COLOR,
}: Props) {
  const isDialog = kind === 'dialog'
  const heading = !!title && <CustomText style={[styles.title, isDialog && styles.dialogTitle]}>{title}</CustomText>
  return (
    <View aria-hidden style={[styles.stage, { height }]}>
      <Gradient colors={BODY} locations={[0, 0.45, 1]} angle={160} style={styles.body}>
        <Gradient colors={SCREEN} locations={[0, 0.7]} style={styles.screen} />
      </Gradient>
      <GradientFader height={70} colors={[`${pageColor}00`, pageColor]} gradientEnd={{ x: 0.5, y: 0.95 }} />
      <View style={styles.content}>
        <View style={styles.camera} />
        {children}
        {!isDialog && heading}
        <View style={styles.card}>
          {isDialog && heading}
          {rows.map((words, index) => (
            <Row key={index} words={words} isCentred={isDialog} isPressed={index === press} hasSwitch={hasSwitch} />
          ))}
        </View>
      </View>
    </View>
  )
}

type RowProps = { words: string | null; isCentred: boolean; isPressed: boolean; hasSwitch?: boolean }

function Row({ words, isCentred, isPressed, hasSwitch }: RowProps) {
  return (
    <View style={[styles.row, isCentred && styles.centred, isPressed && styles.pressed]}>
      {words ? (
        <CustomText
          numberOfLines={2}
          style={[styles.words, isCentred && styles.choice, isPressed && styles.pressedWords]}
        >
          {words}
        </CustomText>
      ) : (
        <View style={styles.bar} />
      )}
      {isPressed && hasSwitch && (
        <View style={styles.switch}>
          <View style={styles.knob} />
        </View>
      )}
      {isPressed && <Picture name="pointer" size={64} tilt={-36} floats style={styles.hand} />}
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { alignSelf: 'center', width: WIDTH + 70, alignItems: 'center' },
  body: {
    position: 'absolute',
    top: 0,
    // Where a pixel is a fraction of a point, the last row would show below the fade.
    bottom: 1,
    width: WIDTH,
    padding: FRAME,
    paddingBottom: 0,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
  },
  screen: { flex: 1, borderTopLeftRadius: RADIUS - FRAME, borderTopRightRadius: RADIUS - FRAME },
  content: { width: WIDTH - 2 * FRAME - 24, gap: 10 },
  camera: {
    alignSelf: 'center',
    width: WIDTH * 0.26,
    height: 16,
    marginTop: FRAME + 8,
    marginBottom: 10,
    borderRadius: 8,
    backgroundColor: theme.ZUVI_DARK_PURPLE,
  },
  card: { borderRadius: 14, backgroundColor: 'white', boxShadow: '0 4px 14px rgba(66, 20, 160, 0.14)' },
  title: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_BLACK, textAlign: 'center' },
  dialogTitle: { padding: 12 },
  row: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 12,
  },
  centred: { alignItems: 'center' },
  pressed: { borderColor: theme.ZUVI_PURPLE, zIndex: 1 },
  words: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  choice: { textAlign: 'center' },
  pressedWords: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE },
  bar: { width: '55%', height: 7, borderRadius: 4, backgroundColor: theme.colors.PURPLE_200 },
  switch: {
    position: 'absolute',
    right: 8,
    width: 32,
    padding: 2,
    alignItems: 'flex-end',
    borderRadius: 10,
    backgroundColor: theme.ZUVI_PURPLE,
  },
  knob: { width: 15, height: 15, borderRadius: 8, backgroundColor: 'white' },
  hand: { position: 'absolute', right: -48, top: 4 },
})
