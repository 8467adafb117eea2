import { FormButton } from '../../components/buttons/FormButton'
import { Scene } from '../../components/pictures/Scene'
import { usePlaytimeDailyExperiment } from '../../hooks/experiments/usePlaytimeDailyExperiment'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppStore } from '../../store/hooks'
import { AppUsageSuccessPage } from './components/AppUsageSuccessPage'
import { continueLabel, successDescription } from './gateRules'
import { openDestination } from './openDestination'

/** The end of the gate. Its button opens the wall or game, and leaves Home behind it. */
export function OfferWallAndroidPlaytimeAccessSuccess() {
  const stack = useStack()
  const store = useAppStore()
  const press = useOnePress()
  const { hasOptedIntoAppUsageDataDividends = false, ...destination } =
    useParams<'OfferWallAndroidPlaytimeAccessSuccess'>()
  const playtimeDaily = usePlaytimeDailyExperiment()
  const isDaily = playtimeDaily.isPlaytimeDailyExperimentEnabled

  const onFinish = () => openDestination(destination, store.getState(), () => stack.navigate('Home'))

  return (
    <AppUsageSuccessPage
      picture={isDaily ? 'check' : undefined}
      title={isDaily ? 'Success, App Usage Linked!' : 'Success!'}
      prose={successDescription(destination, hasOptedIntoAppUsageDataDividends, playtimeDaily)}
      footer={<FormButton isPrimary title={continueLabel(destination, playtimeDaily)} onPress={press(onFinish)} />}
    >
      {isDaily && <Scene main="gift" companions={['coin', 'joypad', 'alarm']} width={190} />}
    </AppUsageSuccessPage>
  )
}
