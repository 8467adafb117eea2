import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { countOf } from '../../../utils/countOf'

export function GameHeader({ timer }: { timer: number }) {
  return (
    <View role="timer" accessible aria-label={`${countOf(timer, 'second')} left`} style={styles.badge}>
      <Icon name="time-outline" size={24} color="white" />
      <CustomText style={styles.seconds}>{timer}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'center',
    width: 104,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 22,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  seconds: { ...theme.textStyles.HEADING_MD, minWidth: 32, color: 'white', textAlign: 'center' },
})
