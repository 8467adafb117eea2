import type { StyleProp, ViewStyle } from 'react-native'
import { taskItemStyles } from '../../theme/taskItemStyles'
import { Touchable } from '../buttons/Touchable'
import { CustomText } from '../text/CustomText'

type Props = { title: string; onPress: () => void; hitSlop?: number; style?: StyleProp<ViewStyle> }

/** The small filled button at the end of a card or a row. */
export function CardButton({ title, onPress, hitSlop = 4, style }: Props) {
  return (
    <Touchable hitSlop={hitSlop} style={[taskItemStyles.claimBtn, style]} onPress={() => onPress()}>
      <CustomText style={taskItemStyles.taskBtnText}>{title}</CustomText>
    </Touchable>
  )
}
