import { TaskItem, type TaskTheme } from '../../../components/cards/TaskItem'
import { useTapResearchHandler } from '../useTapResearchHandler'

type Props = {
  earnings?: string
  hideEarningsType?: boolean
  description: string
  details: string
  themeType?: TaskTheme
}

export function TapResearch({ earnings = '1K', hideEarningsType, themeType = 'Gradient', ...texts }: Props) {
  const open = useTapResearchHandler()
  const unit = hideEarningsType ? undefined : 'PTS'
  return (
    <TaskItem
      {...texts}
      themeType={themeType}
      earnings={earnings}
      earningsType={unit}
      detailsLines={2}
      buttonText="Start"
      onPress={open}
    />
  )
}
