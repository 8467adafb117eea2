import { useNavigation, useRoute } from '@react-navigation/native'
import { FormButton } from '../../../components/buttons/FormButton'
import { PhoneScene } from '../../../components/pictures/PhoneScene'
import { StepNumber } from '../../../components/pictures/StepNumber'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { HelpAnswer, TryAgainOrLater } from './HelpAnswer'

const STEPS = [
  {
    route: 'EmailLinkHelpAppPasswordOne',
    title: 'Select app',
    rows: [null, 'Select app', 'Select device'],
    pressed: 1,
  },
  { route: 'EmailLinkHelpAppPasswordTwo', title: 'Choose "Other"', rows: ['Mail', 'Calendar', 'Other'], pressed: 2 },
  {
    route: 'EmailLinkHelpAppPasswordThree',
    title: 'Name it and click "Generate"',
    rows: [null, 'Zuvi', 'Generate'],
    pressed: 2,
  },
] as const

/** One of the three illustrated steps for creating an app password. The route's name says which. */
export function AppPasswordStep() {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const { name } = useRoute()
  const index = STEPS.findIndex(({ route }) => route === name)
  const { title, rows, pressed } = STEPS[index]
  const next = STEPS.at(index + 1)

  return (
    <HelpAnswer
      backEventName={name}
      picture={<StepNumber number={index + 1} />}
      title={title}
      footer={
        next ? (
          <FormButton
            isPrimary
            title="Next"
            onPress={press(`[EmailLinking] ${name} Next Clicked`, () => navigation.navigate(next.route))}
          />
        ) : (
          <TryAgainOrLater eventName={name} />
        )
      }
    >
      <PhoneScene kind="list" title="App passwords" rows={rows} press={pressed} height={260} />
    </HelpAnswer>
  )
}
