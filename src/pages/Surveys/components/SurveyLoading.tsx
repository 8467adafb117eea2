import { View } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { CustomText } from '../../../components/text/CustomText'
import { surveyStyles } from '../surveyStyles'
import { PointsCircle } from './PointsCircle'
import { SurveyHeader } from './SurveyHeader'

/** How long this page shows before the survey. */
export const SURVEY_LOADING_MS = 1500

export function SurveyLoading({ text, points, onClose }: { text: string; points: number; onClose: () => void }) {
  return (
    <Page header={<SurveyHeader onClose={onClose} />}>
      <View style={surveyStyles.loadingScreenContainer}>
        <CustomText role="heading" style={surveyStyles.title}>
          Loading Survey...
        </CustomText>
        <CustomText style={surveyStyles.subTitle}>{text}</CustomText>
        <CustomText style={surveyStyles.pointsAvailableText}>Points Available</CustomText>
        <PointsCircle points={points} />
      </View>
    </Page>
  )
}
