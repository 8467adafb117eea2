import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { useNow } from '../../../hooks/useNow'
import { theme } from '../../../theme/theme'
import { Pill } from './Pill'

export const BOOST_TINT = '#7232E033'

/** A boost's title beside the time that it has left. */
export function BoostHeader({ title, timeLeft }: { title: string; timeLeft: () => string | undefined }) {
  const shownTime = useNow(timeLeft)
  return (
    <View style={styles.row}>
      <CustomText style={styles.title}>{title}</CustomText>
      {!!shownTime && <Pill hasClock color="#F0EBFD" text={`Ends in ${shownTime}`} />}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { ...theme.textStyles.BODY_MD_STRONG, flexShrink: 1, color: '#6A2AD9' },
})
