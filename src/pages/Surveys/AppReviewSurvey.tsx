import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import type { AppReview } from '../../api/records/task'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { useCatchSecondTap } from '../../components/layout/SecondTapGuard'
import { CustomText } from '../../components/text/CustomText'
import { useAfter } from '../../hooks/useAfter'
import { useOnePress } from '../../hooks/useOnePress'
import { useTyped } from '../../hooks/useTyped'
import { StoreReview } from '../../native/StoreReview'
import { getCurrentUser } from '../../store/auth/authOperations'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import { useAppDispatch } from '../../store/hooks'
import { isOutcomeOpen } from '../../store/sendOnce'
import { createAppReview } from '../../store/task/taskOperations'
import { flashFailure } from '../../utils/flash'
import { SurveyHeader } from './components/SurveyHeader'
import { SURVEY_LOADING_MS, SurveyLoading } from './components/SurveyLoading'
import { SurveySuccess } from './components/SurveySuccess'
import { surveyStyles } from './surveyStyles'

const POINTS = 20
const RATING = { yes: 3, ok: 2, no: 1, notSure: 0 }

export function AppReviewSurvey() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const isShown = useAfter(SURVEY_LOADING_MS)
  const [rating, setRating] = useState<number>()
  const [feedback, setFeedback, newest] = useTyped('')
  const [status, setStatus] = useState<'open' | 'sending' | 'sent'>('open')

  // Has its own guard: the page can be left while a review is being sent.
  const close = useOnePress()(() => {
    void dispatch(getCurrentUser())
    navigation.goBack()
  })

  async function send(review: AppReview) {
    analytics.trackWithProperties('App Review', { rating: review.rating })
    setStatus('sending')
    try {
      await dispatch(createAppReview(review)).unwrap()
    } catch (failure) {
      if (!wasSkipped(failure) && !isOutcomeOpen(failure)) flashFailure()
      return setStatus('open')
    }
    catchSecondTap()
    setStatus('sent')
    if (review.rating !== RATING.yes) return
    analytics.track('Review Shown')
    void guarded('requestReview', () => StoreReview.requestReview())
  }

  const askForFeedback = (answer: number) =>
    press(() => {
      catchSecondTap()
      setRating(answer)
    })

  if (!isShown)
    return <SurveyLoading text="Share feedback about Zuvi to earn points..." points={POINTS} onClose={close} />
  if (status === 'sent') return <SurveySuccess points={POINTS} onClose={close} />

  const header = <SurveyHeader onClose={close} />
  const isSending = status === 'sending'
  if (rating === undefined) {
    const sendYes = press(() => send({ rating: RATING.yes, feedback: '' }))
    return (
      <Page background="white" header={header} contentStyle={[styles.content, styles.answers]}>
        <CustomText role="heading" style={[surveyStyles.title, styles.question]}>
          Do you love Zuvi so far?
        </CustomText>
        <FormButton isPrimary title="Yes!" loading={isSending} onPress={sendYes} />
        <FormButton isPrimary title="It's ok" onPress={askForFeedback(RATING.ok)} />
        <FormButton isPrimary title="No" onPress={askForFeedback(RATING.no)} />
        <FormButton buttonType="clear" title="Not sure yet" onPress={askForFeedback(RATING.notSure)} />
      </Page>
    )
  }

  const submit = press(() => send({ rating, feedback: newest() }))
  return (
    <Page background="white" header={header} contentStyle={styles.content}>
      <CustomText role="heading" style={surveyStyles.title}>
        😟 Tell us more!
      </CustomText>
      <CustomText style={surveyStyles.subTitle}>We'd love to get more feedback so we can improve our app.</CustomText>
      <TextInput
        aria-label="Feedback"
        multiline
        numberOfLines={4}
        allowFontScaling={false}
        value={feedback}
        onChangeText={setFeedback}
        style={surveyStyles.textArea}
      />
      <FormButton isPrimary title="Submit" loading={isSending} onPress={submit} />
      <FormButton buttonType="clear" title="No Comment" onPress={submit} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { justifyContent: 'center' },
  answers: { gap: 20 },
  question: { marginBottom: 20 },
})
