import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { TitleBar } from '../../components/layout/TitleBar'
import { useParams, useStack } from '../../hooks/navigation'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useOnePress } from '../../hooks/useOnePress'
import { ConsentPage } from '../DataDividends/shared/ConsentPage'
import { DataUsesCard, MARKET_RESEARCH } from '../DataDividends/shared/DataUsesCard'
import { LearnMoreLink } from '../DataDividends/shared/LearnMoreLink'

const NAME = 'HealthRewardsDataDividendsOptInPageOne'

/** Asks for the research consent only. The health link goes on only once the server has recorded it. */
export function HealthRewardsDataDividendsOptInPageOne() {
  const stack = useStack()
  const press = useOnePress()
  const { firstTimeLink } = useParams<typeof NAME>()
  const { post, isGranting } = useConsentPosts()

  function back() {
    analytics.track(`Close ${NAME}`)
    stack.goBack()
  }

  function learnMore() {
    analytics.track(`[HealthRewardsDataDividends] ${NAME} Learn More Click`)
    stack.navigate('HealthDataControlCenterLearnMore')
  }

  async function optIn() {
    if (!(await post([{ policyName: 'anonymous_research', authorized: true }]))) return
    analytics.track(`[HealthRewardsDataDividends] Opt In ${NAME}`)
    stack.replace('HealthRewardsDataDividendsOptInSuccess', { firstTimeLink })
  }

  return (
    <ConsentPage
      fade={200}
      header={<TitleBar onBack={back} />}
      pictures={['shield', 'lock', 'chart']}
      title="To earn health rewards, you need to turn on data dividends"
      footer={
        <>
          <LearnMoreLink label="Why is this needed?" onPress={press(learnMore)} />
          <FormButton isPrimary title="Turn On Data Dividends" loading={isGranting} onPress={press(optIn)} />
        </>
      }
    >
      <DataUsesCard
        opening="With Data Dividends, get bonus points when your data is used for:"
        rows={[{ ...MARKET_RESEARCH, title: 'Anonymous Market Research' }]}
        hasDividers
      />
    </ConsentPage>
  )
}
