import type { StyleProp, TextStyle } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { keepUnitAttached } from '../../utils/points'
import { CustomText } from './CustomText'

type Props = { text: string; markStyle?: StyleProp<TextStyle> }

/** One of the app's own sentences, with what stands in square brackets emphasised: "Earn [300 pts] today". */
export function MarkedText({ text, markStyle = sharedStyles.link }: Props) {
  const mark = (piece: string, key: number) => (
    <CustomText key={key} style={markStyle}>
      {keepUnitAttached(piece)}
    </CustomText>
  )
  return <CustomText>{text.split(/[[\]]/).map((piece, index) => (index % 2 ? mark(piece, index) : piece))}</CustomText>
}
