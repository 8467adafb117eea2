import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { TextField } from '../../components/inputs/TextField'
import { FormPage } from '../../components/layout/FormPage'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useTyped } from '../../hooks/useTyped'
import { useAppStore } from '../../store/hooks'
import { shuffleList } from '../../utils/shuffle'
import { toggled } from '../../utils/toggled'
import { attributionOf, OTHER_SOURCE } from './answerRules'
import { ChoiceRow, choiceStyles } from './components/ChoiceRow'
import { NextButton } from './components/NextButton'

const SOURCES = [
  'Referral / word of mouth',
  'Facebook Ad',
  'Instagram Ad',
  'TikTok Ad',
  'Reddit',
  'Youtube Ad',
  'Snapchat Ad',
  'Online Search (e.g., Google, Bing)',
  'Browsing the App Store or Google Play Store',
  'Gaming Ad / Ad in another mobile app',
  'EBT Apps (E.g. Propel / Providers)',
]

// Shuffled to avoid position bias.
const shuffledOrder = () => [...shuffleList([...SOURCES]), "Not sure / can't remember", OTHER_SOURCE]

export function OnboardingAttribution() {
  const store = useAppStore()
  const { press, goForward } = useOnboardingStep()
  const [sources] = useState(shuffledOrder)
  const [chosen, setChosen] = useState<string[]>([])
  const [ownWords, setOwnWords, newest] = useTyped('')
  const isOtherChosen = chosen.includes(OTHER_SOURCE)

  function submit() {
    const { auth, onboarding } = store.getState()
    const attribution = attributionOf(chosen, newest())
    analytics.identify(auth.currentUser, {
      'Attribution Source': 'onboarding',
      'Attribution Self-Selection': attribution,
    })
    analytics.trackWithProperties('[Onboarding] Submit Attribution', { attribution })
    if (onboarding.userData.fromGaming) analytics.track('Navigate to OnboardingPushNotification')
    return goForward()
  }

  return (
    <FormPage
      isCentred
      progress={0.85}
      title="How did you first hear about Zuvi?"
      footer={<NextButton disabled={chosen.length === 0 || (isOtherChosen && !ownWords)} onPress={press(submit)} />}
    >
      {sources.map((source) =>
        source === OTHER_SOURCE && isOtherChosen ? (
          <TextField
            key={source}
            autoFocus
            aria-label={source}
            placeholder="Please specify"
            value={ownWords}
            onChangeText={setOwnWords}
            containerStyle={[choiceStyles.row, choiceStyles.chosen]}
            style={styles.ownWords}
          />
        ) : (
          <ChoiceRow
            key={source}
            role="checkbox"
            label={source}
            isChosen={chosen.includes(source)}
            onPress={() => setChosen(toggled(chosen, source))}
          />
        ),
      )}
    </FormPage>
  )
}

const styles = StyleSheet.create({ ownWords: { textAlign: 'center' } })
