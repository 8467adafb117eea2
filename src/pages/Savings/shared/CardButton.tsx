import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { taskItemStyles } from '../../../theme/taskItemStyles'

/** The button of a task card, for a row that is no `TaskItem`. */
export function CardButton({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Touchable style={taskItemStyles.claimBtn} onPress={() => onPress()}>
      <CustomText style={taskItemStyles.taskBtnText}>{title}</CustomText>
    </Touchable>
  )
}
