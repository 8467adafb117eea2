import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { SECOND } from '../../../utils/time'
import { elapsedText } from './linkTexts'

/** The time since it appeared, under a line that says how long the wait may be. */
export function TimeCounter({ usualSeconds }: { usualSeconds: number }) {
  const [seconds, setSeconds] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setSeconds((before) => before + 1), SECOND)
    return () => clearInterval(timer)
  }, [])

  return (
    <View style={styles.counter}>
      <CustomText style={styles.note}>This process may take {usualSeconds}+ seconds</CustomText>
      <CustomText role="timer" style={styles.time}>
        {elapsedText(seconds)}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  counter: { alignItems: 'center', gap: 4, paddingBottom: 12 },
  note: { ...theme.textStyles.BODY_MD, color: theme.DARK_GREY },
  time: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, fontVariant: ['tabular-nums'] },
})
