import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { SlowNote } from '../../components/feedback/SlowNote'
import { MessagePage } from '../../components/layout/MessagePage'
import { Page } from '../../components/layout/Page'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { Disc } from '../../components/pictures/Disc'
import { AlertText } from '../../components/text/AlertText'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useAfter } from '../../hooks/useAfter'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { GENERAL_FAILURE } from '../../utils/flash'
import { AiSurveyEmbed } from './components/AiSurveyEmbed'
import { PointsCircle } from './components/PointsCircle'
import { SurveyHeader } from './components/SurveyHeader'
import { SURVEY_LOADING_MS, SurveyLoading } from './components/SurveyLoading'
import { SurveySuccess } from './components/SurveySuccess'
import { TypeformEmbed } from './shared/TypeformEmbed'
import { isAiSurvey, surveyAddress } from './surveyRules'
import { surveyStyles } from './surveyStyles'
import { useSurveyClaim } from './useSurveyClaim'

/** Keyed, so that nothing carries over when the open route is given another task. */
export function Survey() {
  const { task } = useParams<'Survey'>()
  return <TaskSurvey key={task.id} />
}

function TaskSurvey() {
  const navigation = useNavigation()
  const { task } = useParams<'Survey'>()
  const user = useAppSelector(({ auth }) => auth.currentUser)
  // Fixed, so that a refreshed user record cannot reload a half-answered survey.
  const [url] = useState(() => surveyAddress(task, user))
  const isShown = useAfter(SURVEY_LOADING_MS)
  const close = useOnePress()(() => navigation.goBack())
  const pressRetry = useOnePress()
  const { claim, report, retry } = useSurveyClaim(task, close)

  if (claim.status === 'resuming') return <WaitingPage title="Claiming your points..." onClose={close} />
  if (!isShown && claim.status === 'open') {
    const text = `To unlock points for this ${task.description} purchase, complete this short survey...`
    return <SurveyLoading text={text} points={task.amount} onClose={close} />
  }
  if (claim.status === 'submitted') return <SurveySuccess points={claim.points} onClose={close} />
  if (claim.status === 'screenedOut') return <ScreenedOut points={claim.points} onClose={close} />

  const header = <SurveyHeader onClose={close} />
  if (claim.status === 'failed' || !url) {
    return (
      <Page
        background="white"
        header={header}
        contentStyle={surveyStyles.centerContainer}
        footer={
          <>
            {!!url && <FormButton isPrimary title="Try Again" onPress={pressRetry(retry)} />}
            <FormButton title="Continue" onPress={close} />
          </>
        }
      >
        <Disc name="warning" />
        <AlertText style={surveyStyles.subTitle}>
          {claim.status === 'failed' ? claim.message : GENERAL_FAILURE}
        </AlertText>
      </Page>
    )
  }

  const onSubmit = () => report('submitted')
  return (
    <Page background="white" holdsWebFrame header={header}>
      {isAiSurvey(task) ? (
        <AiSurveyEmbed url={url} onSubmit={onSubmit} onScreenout={() => report('screenedOut')} onClose={close} />
      ) : (
        <TypeformEmbed url={url} onSubmit={onSubmit} />
      )}
      {claim.status === 'sending' && <SlowNote what="Your reward" />}
    </Page>
  )
}

function ScreenedOut({ points, onClose }: { points: number; onClose: () => void }) {
  return (
    <MessagePage
      background="white"
      header={<SurveyHeader onClose={onClose} />}
      picture={<PointsCircle points={points} />}
      title="Thanks for your time!"
      footer={<FormButton isPrimary title="Continue" onPress={onClose} />}
    >
      <CustomText style={[surveyStyles.subTitle, styles.sentence]}>
        Unfortunately, you don't qualify for this survey based on your responses.
      </CustomText>
      <CustomText style={[surveyStyles.subTitle, styles.sentence]}>
        You've earned {points} points for your time. Check back soon for more surveys!
      </CustomText>
    </MessagePage>
  )
}

const styles = StyleSheet.create({ sentence: { marginVertical: 2 } })
