import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { GameCategory } from '../../api/records/offers'
import { FormPage } from '../../components/layout/FormPage'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { updateUser } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'
import { updateUserGamingPreferences } from '../../store/offers/offersOperations'
import { toggled } from '../../utils/toggled'
import { ChoiceRow } from './components/ChoiceRow'
import { NextButton } from './components/NextButton'

const CATEGORIES: [GameCategory, label: string, emoji: string][] = [
  [GameCategory.ACTION, 'Action', '🎮'],
  [GameCategory.ADVENTURE, 'Adventure', '🗺️'],
  [GameCategory.ARCADE, 'Arcade', '🕹️'],
  [GameCategory.BOARD, 'Board', '🎲'],
  [GameCategory.CARD, 'Card', '🃏'],
  [GameCategory.CASINO, 'Casino', '🎰'],
  [GameCategory.CASUAL, 'Casual', '🙂'],
  [GameCategory.EDUCATION, 'Education', '📚'],
  [GameCategory.MUSIC, 'Music', '🎵'],
  [GameCategory.PUZZLE, 'Puzzle', '🧠'],
  [GameCategory.RACING, 'Racing', '🏁'],
  [GameCategory.ROLE_PLAYING, 'Role Playing', '🎭'],
  [GameCategory.SIMULATION, 'Simulation', '⚙️'],
  [GameCategory.SPORTS, 'Sports', '⚽'],
  [GameCategory.STRATEGY, 'Strategy', '🏆'],
  [GameCategory.TRIVIA, 'Trivia', '🤔'],
  [GameCategory.WORD, 'Word', '🔤'],
]

export function GamingOnboardingGameTypes() {
  const dispatch = useAppDispatch()
  const { press, goForward } = useOnboardingStep()
  const [gameTypes, setGameTypes] = useState<GameCategory[]>([])

  function submit() {
    // Onboarding continues whether or not these succeed.
    void dispatch(updateUserGamingPreferences(gameTypes))
    void dispatch(updateUser({ onboardingType: 'GAMING' }))
    analytics.trackWithProperties('[Onboarding] Submit Game Types', { gameTypes })
    return goForward()
  }

  return (
    <FormPage
      isCentred
      progress={0.5}
      title="What types of games do you like to play?"
      footer={<NextButton disabled={gameTypes.length === 0} onPress={press(submit)} />}
    >
      {CATEGORIES.map(([category, label, emoji]) => (
        <ChoiceRow
          key={category}
          role="checkbox"
          label={label}
          emoji={emoji}
          isChosen={gameTypes.includes(category)}
          onPress={() => setGameTypes(toggled(gameTypes, category))}
        />
      ))}
    </FormPage>
  )
}
