import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { Page } from '../../components/layout/Page'
import { haptic } from '../../native/Haptics'
import { getCurrentUser } from '../../store/auth/authOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { SurveyHeader } from './components/SurveyHeader'
import { ThanksPage } from './shared/ThanksPage'
import { TypeformEmbed } from './shared/TypeformEmbed'
import { ethnicitySurveyAddress } from './surveyRules'

export function EthnicitySurvey() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const url = useAppSelector(({ auth }) => ethnicitySurveyAddress(auth.currentUser))
  const [isSubmitted, setSubmitted] = useState(false)

  function close() {
    void dispatch(getCurrentUser())
    navigation.goBack()
  }

  function onSubmit() {
    // Reports depend on this spelling.
    analytics.track('Sensitive Ethnicicy Survey Submitted')
    haptic('medium')
    setSubmitted(true)
  }

  if (isSubmitted) return <ThanksPage />
  return (
    <Page background="white" holdsWebFrame header={<SurveyHeader onClose={close} />}>
      <TypeformEmbed hideHeaders url={url} onSubmit={onSubmit} />
    </Page>
  )
}
