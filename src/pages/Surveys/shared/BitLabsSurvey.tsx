import { TaskItem } from '../../../components/cards/TaskItem'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { openBitlabsWallIfAvailable } from '../openPartners'
import { usePartnerUserId } from '../usePartnerUserId'

/** A row that opens the BitLabs wall if it has a survey for the user. No screen shows it at present. */
export function BitLabsSurvey(texts: { description: string; details: string }) {
  const stack = useStack()
  const uid = usePartnerUserId()
  const open = useOnePress()(() => openBitlabsWallIfAvailable(stack, uid))
  return <TaskItem {...texts} themeType="Gradient" earnings="1K" earningsType="PTS" buttonText="Start" onPress={open} />
}
