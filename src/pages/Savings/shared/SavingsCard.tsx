import { StyleSheet } from 'react-native'
import { TaskItem } from '../../../components/cards/TaskItem'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'

type Props = {
  /** In dollars, such as "$84". */
  earnings: string
  earningsType?: string
  description: string
  details: string
  buttonText: string
  onPress: () => void
}

export function SavingsCard({ earnings, onPress, ...texts }: Props) {
  const press = useOnePress()
  return (
    <TaskItem
      themeType="Light"
      earnings={<CustomText style={styles.earnings}>{earnings}</CustomText>}
      onPress={press(onPress)}
      {...texts}
    />
  )
}

const styles = StyleSheet.create({
  earnings: {
    width: 70,
    fontFamily: theme.FONT_FAMILY_MEDIUM,
    fontSize: 20,
    color: theme.ZUVI_PURPLE,
    textAlign: 'center',
  },
})
