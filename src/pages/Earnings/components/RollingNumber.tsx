import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View, type TextStyle } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { inBrowser } from '../../../utils/platform'
import { SECOND } from '../../../utils/time'

type DigitStyle = TextStyle & { lineHeight: number }

const DIGITS = [...'0123456789']
const ROLL = { duration: 2 * SECOND, easing: Easing.elastic(2), useNativeDriver: !inBrowser }

/** A number whose digits roll to each new value. Hidden from screen readers: its parent provides the label. */
export function RollingNumber({ text, style }: { text: string; style: DigitStyle }) {
  return (
    <View aria-hidden style={[styles.window, { height: style.lineHeight }]}>
      {[...text].map((sign, place) => {
        // Keyed from the right, so that each digit keeps its key when the number gets longer.
        const key = text.length - place
        return DIGITS.includes(sign) ? (
          <Wheel key={key} digit={Number(sign)} style={style} />
        ) : (
          <CustomText key={key} style={style}>
            {sign}
          </CustomText>
        )
      })}
    </View>
  )
}

function Wheel({ digit, style }: { digit: number; style: DigitStyle }) {
  const toValue = -digit * style.lineHeight
  const [translateY] = useState(() => new Animated.Value(toValue))
  useEffect(() => {
    const roll = Animated.timing(translateY, { ...ROLL, toValue })
    roll.start()
    return () => roll.stop()
  }, [translateY, toValue])

  return (
    <Animated.View style={{ transform: [{ translateY }] }}>
      {DIGITS.map((face) => (
        <CustomText key={face} style={[style, styles.face, { height: style.lineHeight }]}>
          {face}
        </CustomText>
      ))}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  window: { flexDirection: 'row', alignItems: 'flex-start', overflow: 'hidden' },
  face: { textAlign: 'center', fontVariant: ['tabular-nums'] },
})
