import { View } from 'react-native'
import { EmojiDisc } from '../../../components/pictures/EmojiDisc'
import { CustomText } from '../../../components/text/CustomText'
import { savingsStyles } from './savingsStyles'

export type Step = { emoji: string; text: string; note?: string }

export function Steps({ steps }: { steps: readonly Step[] }) {
  return (
    <View style={savingsStyles.list}>
      {steps.map(({ emoji, text, note }) => (
        <View key={text} style={[savingsStyles.card, savingsStyles.row]}>
          <EmojiDisc emoji={emoji} />
          <View style={savingsStyles.main}>
            <CustomText style={savingsStyles.text}>{text}</CustomText>
            {!!note && <CustomText style={[savingsStyles.detail, savingsStyles.purple]}>{note}</CustomText>}
          </View>
        </View>
      ))}
    </View>
  )
}
