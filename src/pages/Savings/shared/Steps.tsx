import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { savingsStyles } from './savingsStyles'

export type Step = { emoji: string; text: string; note?: string }

export function Steps({ steps }: { steps: readonly Step[] }) {
  return (
    <View style={savingsStyles.list}>
      {steps.map(({ emoji, text, note }) => (
        <View key={text} style={[savingsStyles.card, savingsStyles.row]}>
          <View aria-hidden style={styles.badge}>
            <CustomText style={styles.emoji}>{emoji}</CustomText>
          </View>
          <View style={savingsStyles.main}>
            <CustomText style={savingsStyles.text}>{text}</CustomText>
            {!!note && <CustomText style={[savingsStyles.detail, savingsStyles.purple]}>{note}</CustomText>}
          </View>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    width: 38,
    height: 38,
    borderRadius: 19,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.ZUVI_VIOLET,
  },
  emoji: { fontSize: 18, color: theme.ZUVI_BLACK },
})
