import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { haptic } from '../../native/Haptics'
import { getCurrentUser } from '../../store/auth/authOperations'
import { fetchFeatures, getSurveyForFeature, saveUserFeatureInteraction } from '../../store/feature/featureOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { showFlash } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { ThanksPage } from '../Surveys/shared/ThanksPage'
import { TypeformEmbed } from '../Surveys/shared/TypeformEmbed'
import { featureFormAddress } from './featureForm'

const trackStart = (featureName: string) =>
  analytics.trackWithProperties('User Savings Feature Survey Start', { featureName })

export function FeatureFeedbackSurvey() {
  const { featureName } = useParams<'FeatureFeedbackSurvey'>()
  // A second link changes the parameter of the open page.
  return <FeedbackForm key={featureName} featureName={featureName} />
}

function FeedbackForm({ featureName }: { featureName: string }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const user = useAppSelector(({ auth }) => auth.currentUser)
  const [formId, setFormId] = useState<string>()
  const [isSubmitted, setSubmitted] = useState(false)

  useEffect(() => {
    trackStart(featureName)
    void getSurveyForFeature(featureName).then(setFormId)
  }, [featureName])

  // Only while in front, or this would close a page that was opened meanwhile.
  useFocusEffect(
    useCallback(() => {
      if (formId !== '') return
      showFlash({ message: "The survey isn't available right now. Please try again later." })
      navigation.goBack()
    }, [formId, navigation]),
  )

  async function handleSurveySubmit() {
    const same = sameUser()
    setSubmitted(true)
    haptic('medium')
    trackStart(featureName)
    await saveUserFeatureInteraction(featureName, 'FEATURE_FORM_SURVEY_COMPLETED')
    if (!same()) return
    analytics.trackWithProperties('feature_survey_complete', { featureName })
    void dispatch(fetchFeatures())
  }

  const close = press(() => {
    void dispatch(getCurrentUser())
    navigation.goBack()
  })

  if (isSubmitted) return <ThanksPage />
  if (!formId) return <WaitingPage title="Loading Survey..." onClose={close} />
  return (
    <Page header={<TitleBar onClose={close} />} holdsWebFrame>
      <TypeformEmbed url={featureFormAddress(formId, user)} onSubmit={handleSurveySubmit} hideHeaders />
    </Page>
  )
}
