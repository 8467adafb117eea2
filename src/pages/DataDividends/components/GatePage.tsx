import { analytics } from '../../../analytics/analytics'
import type { PolicyType } from '../../../api/records/consents'
import { FormButton } from '../../../components/buttons/FormButton'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { useConsentPosts } from '../../../hooks/useConsentPosts'
import { useOnePress } from '../../../hooks/useOnePress'
import { OptInPage } from './OptInPage'

type Props = {
  /** The page's name in its events. */
  name: string
  title: string
  button: string
  grants: PolicyType[]
  /** The control in the title bar that leaves the page. */
  exit: 'onClose' | 'onBack'
  onRecorded: () => void
}

/** An opt-in of the consent gate. After a failed post it stays, for another try. */
export function GatePage({ name, title, button, grants, exit, onRecorded }: Props) {
  const stack = useStack()
  const press = useOnePress()
  const { post, isGranting } = useConsentPosts()

  function leave() {
    analytics.track(`Close ${name}`)
    stack.goBack()
  }

  function learnMore() {
    analytics.track(`[ReceiptsDataDividends] ${name} Learn More Click`)
    stack.navigate('ReceiptsDataDividendsLearnMore')
  }

  async function optIn() {
    const isRecorded = await post(grants.map((policyName) => ({ policyName, authorized: true })))
    analytics.track(`[ReceiptsDataDividends] Opt In ${name}`)
    if (isRecorded) onRecorded()
  }

  return (
    <OptInPage
      header={<TitleBar {...{ [exit]: leave }} />}
      title={title}
      wording="gate"
      isAnonymizedOnly={!grants.includes('personalized_ads')}
      link={{ label: 'Why is this needed?', onPress: press(learnMore) }}
    >
      <FormButton isPrimary title={button} loading={isGranting} onPress={press(optIn)} />
    </OptInPage>
  )
}
