import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { PageIntro } from '../../components/text/PageIntro'
import { useBannedFeature } from '../../hooks/useBannedFeature'
import { useLoad } from '../../hooks/useLoad'
import { useAppSelector } from '../../store/hooks'
import { getTasks } from '../../store/task/taskOperations'
import { BANNED_FEATURES } from '../../utils/bannedFeatures'
import { ClaimItem } from '../Claims/shared/ClaimItem'
import { BitLabsIntegratedList } from './components/BitLabsIntegratedList'
import { TapResearch } from './components/TapResearch'
import { findIntroSurvey } from './surveyRules'

export function SurveyHome() {
  const navigation = useNavigation()
  const hasTapResearch = !useBannedFeature(BANNED_FEATURES.TapResearch)
  const hasBitLabs = !useBannedFeature(BANNED_FEATURES.Bitlabs)
  const introSurvey = useAppSelector(({ task }) => findIntroSurvey(task.currentTasks))
  useLoad(getTasks)

  function close() {
    analytics.track('Close SurveyHome page')
    navigation.goBack()
  }

  return (
    <Page header={<TitleBar onClose={close} />} contentStyle={styles.content}>
      <PageIntro picture={<Disc name="dollar" />} title="Paid Surveys" text="Complete surveys to earn points" />
      <View style={styles.list}>
        {introSurvey && <ClaimItem task={introSurvey} />}
        {hasTapResearch && (
          <TapResearch description="TapResearch" details="High Qualification Surveys" themeType="Light" />
        )}
        {hasBitLabs && <BitLabsIntegratedList surveyCount={5} />}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 0 }, list: { gap: 12 } })
