import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { TaskItem } from '../../../components/cards/TaskItem'
import { TaskItemSkeleton } from '../../../components/cards/TaskItemSkeleton'
import { TextBadge } from '../../../components/cards/TextBadge'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import type { BitLabsSurveyItem } from '../../../native/BitLabs'
import { taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { bestSurveys } from '../surveyRules'
import { useBitLabsSurveys } from '../useBitLabsSurveys'

const STARS = [1, 2, 3, 4, 5]

/** The user's best BitLabs surveys, as rows that their parent spaces. */
export function BitLabsIntegratedList({ surveyCount }: { surveyCount: number }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const { surveys, isLoading } = useBitLabsSurveys()

  function start(survey: BitLabsSurveyItem) {
    analytics.trackWithProperties('[Embedded Surveys] BitLabs Survey Clicked', { survey: { ...survey } })
    navigation.navigate('EmbeddedSurveysWebView', { url: survey.click_url })
  }

  if (isLoading) return Array.from({ length: surveyCount }, (_, place) => <TaskItemSkeleton key={place} />)
  return bestSurveys(surveys, surveyCount).map((survey) => (
    <TaskItem
      key={survey.id}
      themeType="Light"
      earnings={<CustomText style={styles.points}>{groupedPoints(Number(survey.value) || 0)}</CustomText>}
      earningsType="PTS"
      description={`${survey.loi} minute survey`}
      details={<Rating rating={survey.rating} />}
      buttonText="Start"
      onPress={press(() => start(survey))}
    />
  ))
}

function Rating({ rating }: { rating: number }) {
  const filled = STARS.filter((star) => star <= rating).length
  return (
    <View style={styles.details}>
      <TextBadge isSmall text="BitLabs" />
      <View accessible role="img" aria-label={`${filled} of 5 stars`} style={styles.stars}>
        {STARS.map((star) => (
          <Icon key={star} name="star" size={10} color={star <= filled ? theme.ZUVI_PURPLE : theme.colors.GRAY_200} />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  points: { ...taskItemStyles.claimPoints, fontSize: 20 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stars: { flexDirection: 'row', gap: 1 },
})
