import { FormButton } from '../../components/buttons/FormButton'
import { SmallPrint } from '../../components/text/SmallPrint'
import { useParams, useStack } from '../../hooks/navigation'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useOnePress } from '../../hooks/useOnePress'
import { trackConsent } from '../../store/policyAuthorization/consentEvents'
import { ConsentPage } from '../DataDividends/shared/ConsentPage'
import { DataUsesCard, MARKET_RESEARCH, PERSONALIZED_ADS } from '../DataDividends/shared/DataUsesCard'
import { LearnMoreLink } from '../DataDividends/shared/LearnMoreLink'
import { RESEARCH, WEEKLY_POINTS } from './shared/appUsageConsents'

const SMALL_PRINT = 'App Usage Data will be used in accordance with your current Data Dividends opt-in'

/** The gate's optional second page, which offers the weekly points. Either answer leads on. */
export function OfferWallAndroidAppUsageAccess() {
  const stack = useStack()
  const destination = useParams<'OfferWallAndroidAppUsageAccess'>()
  const press = useOnePress()
  const { post, isGranting, isDeclining } = useConsentPosts()

  async function answer(authorized: boolean) {
    const isRecorded = await post([{ policyName: RESEARCH, authorized }], (decision) =>
      trackConsent(decision, 'OfferWall'),
    )
    stack.navigate('OfferWallAndroidPlaytimeAccessSuccess', {
      ...destination,
      hasOptedIntoAppUsageDataDividends: authorized && isRecorded,
    })
  }
  const onOptIn = press(() => answer(true))
  const onOptOut = press(() => answer(false))

  return (
    <ConsentPage
      fade={170}
      pictures={['phone', 'coin', 'chart', 'megaphone']}
      title="Earn Data Dividends on App Usage Data"
      footer={
        <>
          <LearnMoreLink onPress={press(() => stack.navigate('AppUsageDataLearnMore'))} />
          <SmallPrint>{SMALL_PRINT}</SmallPrint>
          <FormButton isPrimary title="Earn More Data Dividends" loading={isGranting} onPress={onOptIn} />
          <FormButton title="No thanks" loading={isDeclining} onPress={onOptOut} />
        </>
      }
    >
      <DataUsesCard
        opening={['Get ', WEEKLY_POINTS, ' for sharing your app usage data for']}
        rows={[MARKET_RESEARCH, PERSONALIZED_ADS]}
        hasDividers
      />
    </ConsentPage>
  )
}
