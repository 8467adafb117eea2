import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import type { DataLinkLevel } from '../../api/records/checklist'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { NowText } from '../../components/text/NowText'
import { PurpleText } from '../../components/text/PurpleText'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { deadlineDay, isKnownTask } from './checklistRules'
import { DoneTask } from './components/TaskRow'
import { useDataLinkChecklist } from './shared/useDataLinkChecklist'

export function DataLinkChecklistSuccessPage() {
  const navigation = useNavigation()
  const press = useOnePress()
  const { completedLevel, newLevel, isNotEligible, notEligiblePointsAmount, tasksToDisplayForNonEligibility } =
    useParams<'DataLinkChecklistSuccessPage'>()
  const doneBefore = tasksToDisplayForNonEligibility?.filter(isKnownTask) ?? []

  function onFinish() {
    analytics.trackWithProperties('[DataLinkChecklistS] Success Page CTA clicked', {
      completedLevel,
      newLevel,
      source: 'DataLinkChecklistSuccess',
      clickLocation: 'FinishButton',
    })
    navigation.goBack()
  }

  const message = isNotEligible ? (
    <CustomText>
      {"You already completed Level 1. Here's a \n"}
      <PurpleText>{notEligiblePointsAmount} pts bonus</PurpleText>!
    </CustomText>
  ) : (
    completedLevel && <LevelMessage completed={completedLevel} next={newLevel} />
  )

  return (
    <SuccessPage
      picture="check"
      message={message}
      footer={
        <FormButton isPrimary title={newLevel ? `Start Level ${newLevel.level}` : 'Done'} onPress={press(onFinish)} />
      }
    >
      {doneBefore.length > 0 && (
        <View style={styles.tasks}>
          {doneBefore.map((type) => (
            <DoneTask key={type} type={type} />
          ))}
        </View>
      )}
    </SuccessPage>
  )
}

function LevelMessage({ completed, next }: { completed: DataLinkLevel; next?: DataLinkLevel | null }) {
  const levelPoints = useDataLinkChecklist('levelPoints')
  return (
    <CustomText>
      You completed Level {completed.level} and got{' '}
      <PurpleText>{completed.Task?.amount ?? levelPoints[completed.level]} pts</PurpleText>.{'\n\n'}
      {next ? (
        <CustomText>
          Complete Level {next.level} by <NowText rule={() => deadlineDay(next.expiresAt)} /> to earn another{' '}
          <PurpleText>{levelPoints[next.level]} points</PurpleText>.
        </CustomText>
      ) : (
        'You are all set up to maximize savings!'
      )}
    </CustomText>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  tasks: {
    alignSelf: 'stretch',
    gap: SPACER_2,
    padding: SPACER_3,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
})
