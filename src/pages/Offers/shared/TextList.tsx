import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'

type Props = { lines: string[]; isNumbered?: boolean; textStyle: StyleProp<TextStyle> }

export function TextList({ lines, isNumbered, textStyle }: Props) {
  return (
    <View style={styles.list}>
      {lines.map((line, index) => (
        <View key={index} style={styles.row}>
          <CustomText style={[textStyle, isNumbered && styles.number]}>{isNumbered ? `${index + 1}.` : '•'}</CustomText>
          <CustomText style={[textStyle, styles.text]}>{line.trim()}</CustomText>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 6 },
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 8 },
  number: { minWidth: 12 },
  text: { flex: 1 },
})
