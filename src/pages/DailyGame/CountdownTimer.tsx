import { StyleSheet, View } from 'react-native'
import { Icon } from '../../components/icons/Icon'
import { CustomText } from '../../components/text/CustomText'
import { useNow } from '../../hooks/useNow'
import { theme } from '../../theme/theme'
import { getTimeUntilPSTMidnight } from './shared/games'

/** The time until the next day's plays. */
export function CountdownTimer() {
  const text = useNow(getTimeUntilPSTMidnight)
  return (
    <View style={styles.badge}>
      <Icon name="time-outline" size={14} color={theme.ZUVI_BLACK} />
      <CustomText style={styles.text}>{text}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: theme.ZUVI_VIOLET,
  },
  text: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_BLACK },
})
