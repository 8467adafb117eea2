import type { PolicyAuth, PolicyType } from '../../../api/records/consents'
import { FormButton } from '../../../components/buttons/FormButton'
import { useParams, useStack } from '../../../hooks/navigation'
import { useConsentPosts } from '../../../hooks/useConsentPosts'
import { useOnePress } from '../../../hooks/useOnePress'
import { trackConsent } from '../../../store/policyAuthorization/consentEvents'
import { OptInPage } from './OptInPage'

/** `optedIn` is the answer as the server has recorded it: absent when a post failed. */
export type Answer = { isYes: boolean; optedIn?: boolean }

type Props = {
  title: string
  button: string
  grants: PolicyType[]
  declines: PolicyType[]
  /** Also called after a failed post: these pages have no other exit. */
  onAnswered: (answer: Answer) => unknown
}

/** A question of the opt-in that onboarding shares with the app. */
export function ConsentStep({ title, button, grants, declines, onAnswered }: Props) {
  const stack = useStack()
  const press = useOnePress()
  const { isOnboarding } = useParams<'DataPersonalizedOptIn'>()
  const { post, isGranting, isDeclining } = useConsentPosts()

  const track = (decision: PolicyAuth) => trackConsent(decision, isOnboarding ? 'Onboarding' : 'Claim Feed')

  async function answer(isYes: boolean) {
    const decisions = (isYes ? grants : declines).map((policyName) => ({ policyName, authorized: isYes }))
    const isRecorded = await post(decisions, track)
    if (stack.isFocused()) await onAnswered({ isYes, optedIn: isRecorded ? isYes : undefined })
  }

  return (
    <OptInPage
      title={title}
      wording="optIn"
      isAnonymizedOnly={!grants.includes('personalized_ads')}
      link={{ label: 'Learn More', onPress: press(() => stack.navigate('DataControlLearnMore')) }}
    >
      <FormButton isPrimary title={button} loading={isGranting} onPress={press(() => answer(true))} />
      <FormButton title="No thanks" loading={isDeclining} onPress={press(() => answer(false))} />
    </OptInPage>
  )
}
