import { StyleSheet, View } from 'react-native'
import type { DataLinkLevel } from '../../../api/records/checklist'
import { CountdownBadge } from '../../../components/cards/CountdownBadge'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useNow } from '../../../hooks/useNow'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAmount } from '../../../store/hooks'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { deadlineText, isKnownTask, timeLeftText } from '../checklistRules'
import { taskSubtitles } from '../checklistTasks'
import { useStartTask } from '../useStartTask'
import { LevelCard } from './LevelCard'
import { DoneTask, OpenTask } from './TaskRow'

export function ActiveLevel({ level, bonus }: { level: DataLinkLevel; bonus: number }) {
  const startTask = useOnePress()(useStartTask())
  const subtitles = taskSubtitles(useAmount('retailer_weekly'), useAmount('link_bank_account'))
  const tasks = level.UserDataLinkLevelTasks

  function renderTask({ taskType, isCompleted }: (typeof tasks)[number]) {
    if (!isKnownTask(taskType)) return null
    if (isCompleted) return <DoneTask key={taskType} type={taskType} />
    const [plain, highlighted] = subtitles[taskType]
    const subtitle = (
      <>
        {plain}
        <PurpleText>{highlighted}</PurpleText>
      </>
    )
    return <OpenTask key={taskType} type={taskType} subtitle={subtitle} onStart={() => startTask(taskType)} />
  }

  return (
    <LevelCard
      level={level.level}
      bonus={bonus}
      details={!!level.expiresAt && <Deadline expiresAt={level.expiresAt} />}
    >
      <Progress done={tasks.filter(({ isCompleted }) => isCompleted).length} of={tasks.length} />
      <View style={styles.stack}>{tasks.map(renderTask)}</View>
    </LevelCard>
  )
}

function Deadline({ expiresAt }: { expiresAt: string }) {
  const deadline = useNow(() => deadlineText(expiresAt))
  return (
    <View style={styles.deadline}>
      <CountdownBadge text={() => timeLeftText(expiresAt)} />
      <CustomText style={styles.date}>{deadline}</CustomText>
    </View>
  )
}

function Progress({ done, of }: { done: number; of: number }) {
  return (
    <View style={styles.stack}>
      <View aria-hidden style={styles.segments}>
        {Array.from({ length: of }, (_, index) => (
          <View key={index} style={[styles.segment, index < done && styles.filled]} />
        ))}
      </View>
      <CustomText style={styles.count}>{done}/3 Tasks</CustomText>
    </View>
  )
}

const { SPACER_1, SPACER_2 } = semanticSpacing
const { RADIUS_FULL } = semanticRadius

const styles = StyleSheet.create({
  stack: { gap: SPACER_2 },
  deadline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: SPACER_1 },
  date: { ...theme.textStyles.BODY_SM, fontSize: 11, color: theme.colors.TEXT_SECONDARY },
  segments: { flexDirection: 'row', gap: SPACER_1 },
  segment: { flex: 1, height: 6, borderRadius: RADIUS_FULL, backgroundColor: theme.LIGHT_GREY },
  filled: { backgroundColor: theme.ZUVI_PURPLE },
  count: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE },
})
