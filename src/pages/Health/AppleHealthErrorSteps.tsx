import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { APPLE_HEALTH } from '../../store/health/healthPlatforms'
import { InstructionStep } from './components/InstructionStep'
import { useLinkRetest } from './useHealthLink'

const STEP = '[Healthkit] Apple Health Error Step'

export function AppleHealthErrorStepOne() {
  return (
    <InstructionStep
      number={1}
      eventPrefix={`${STEP} One page`}
      title="Go to the “Sharing” tab in the Apple Health App"
      scene={{ title: 'Health', rows: ['Summary', 'Sharing', 'Browse'], press: 1 }}
    >
      <NextButton event={`${STEP} One Page Next Clicked`} route="AppleHealthErrorStepTwo" />
    </InstructionStep>
  )
}

export function AppleHealthErrorStepTwo() {
  return (
    <InstructionStep
      number={2}
      eventPrefix={`${STEP} Two page`}
      title="Scroll down and click “Apps”"
      scene={{ title: 'Sharing', rows: [null, null, 'Apps', null], press: 2 }}
    >
      <NextButton event={`${STEP} Two page Next Clicked`} route="AppleHealthErrorStepThree" />
    </InstructionStep>
  )
}

export function AppleHealthErrorStepThree() {
  const stack = useStack()
  const press = useOnePress()
  // The user can leave without waiting for a slow link.
  const pressExit = useOnePress()
  const { optInFlow } = useParams<'AppleHealthErrorStepThree'>()
  const { retest, isLinking } = useLinkRetest(APPLE_HEALTH, optInFlow)

  function tryAgain() {
    // "Two" is the name under which analytics knows this button.
    analytics.track(optInFlow ? `${STEP} Two page Try Linking Again` : `${STEP} Three Retest connection`)
    return retest()
  }

  function skip() {
    analytics.track(`${STEP} Three Do it Later`)
    closeFlow(stack)
  }

  return (
    <InstructionStep
      number={3}
      eventPrefix={`${STEP} Three page`}
      title="Ensure all access has been granted to Zuvi"
      scene={{ title: 'Zuvi', rows: ['Turn On All', 'Steps', 'Workouts', null], press: 0 }}
    >
      <FormButton
        isPrimary
        title={optInFlow ? 'Try Linking Again' : 'Re-test Connection'}
        loading={isLinking}
        onPress={press(tryAgain)}
      />
      {optInFlow && <FormButton title="Skip - I'll Do It Later" onPress={pressExit(skip)} />}
    </InstructionStep>
  )
}

function NextButton({ event, route }: { event: string; route: `AppleHealthErrorStep${'Two' | 'Three'}` }) {
  const stack = useStack()
  const press = useOnePress()
  const { optInFlow } = useParams<`AppleHealthErrorStep${'One' | 'Two'}`>()

  function next() {
    analytics.track(event)
    stack.navigate(route, { optInFlow })
  }

  return <FormButton isPrimary title="Next" onPress={press(next)} />
}
