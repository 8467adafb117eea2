import { FormButton } from '../../../components/buttons/FormButton'
import { useParams, useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { WIN_POINTS } from '../shared/games'
import { ResultPage } from './ResultPage'

export function ZuviGameVideoSuccess() {
  const { gameName } = useParams<'ZuviGameVideoSuccess'>()
  const stack = useStack()
  const press = useOnePress()
  return (
    <ResultPage gameName={gameName} title="You earned a bonus play!" subtitle={`Play again to win [${WIN_POINTS} pts]`}>
      <FormButton isPrimary title="Start" onPress={press(() => stack.replace('GameContainer', { game: gameName }))} />
    </ResultPage>
  )
}
