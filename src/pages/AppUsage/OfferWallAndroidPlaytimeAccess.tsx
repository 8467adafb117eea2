import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { TitleBar } from '../../components/layout/TitleBar'
import { useParams, useStack } from '../../hooks/navigation'
import { useConsentPosts } from '../../hooks/useConsentPosts'
import { useOnePress } from '../../hooks/useOnePress'
import { storeAppUsageData } from '../../store/appUsage/appUsageOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { trackConsent } from '../../store/policyAuthorization/consentEvents'
import { ConsentPage } from '../DataDividends/shared/ConsentPage'
import { LearnMoreLink } from '../DataDividends/shared/LearnMoreLink'
import { UsageAccessScene } from './components/UsageAccessScene'
import { isOfferedWeeklyPoints } from './gateRules'
import { PLAYTIME } from './shared/appUsageConsents'
import { requestUsageAccess } from './usageAccess'

/** The first page of the gate before walls and games: the system's usage access, and the playtime consent. */
export function OfferWallAndroidPlaytimeAccess() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const destination = useParams<'OfferWallAndroidPlaytimeAccess'>()
  const consents = useAppSelector((state) => state.policyAuthorization)
  const press = useOnePress()
  const { post } = useConsentPosts()
  const [isBusy, setBusy] = useState(false)

  const recordPlaytime = (authorized: boolean) =>
    post([{ policyName: PLAYTIME, authorized }], (decision) => trackConsent(decision, destination.source))

  async function obtainAccessAndConsent() {
    if (!(await requestUsageAccess()) || !stack.isFocused()) return false
    analytics.trackWithProperties('[AndroidDataUsageAccess] Allow Android Usage Data Access - OfferWall', {
      type: destination.type,
    })
    return recordPlaytime(true)
  }

  async function allow() {
    setBusy(true)
    const isAllowed = await obtainAccessAndConsent()
    setBusy(false)
    // Without the recorded consent nobody would count the playtime, so the page stays for another try.
    if (!isAllowed) return
    void dispatch(storeAppUsageData(true))
    if (isOfferedWeeklyPoints(consents)) stack.navigate('OfferWallAndroidAppUsageAccess', destination)
    else
      stack.navigate('OfferWallAndroidPlaytimeAccessSuccess', {
        ...destination,
        hasOptedIntoAppUsageDataDividends: false,
      })
  }

  function decline() {
    void recordPlaytime(false)
    stack.goBack()
  }

  function goBack() {
    analytics.track('[AndroidAppDataUsageOptIn] Instructions page back button clicked')
    stack.goBack()
  }

  return (
    <ConsentPage
      header={<TitleBar onBack={goBack} />}
      pictures={['phone', 'joypad', 'coin']}
      hasSmallPicture
      title="To Get Paid for Games, Allow App Usage Data Access"
      footer={
        <>
          <LearnMoreLink onPress={press(() => stack.navigate('AppUsageDataLearnMore'))} />
          <FormButton isPrimary title="Allow Permission" loading={isBusy} onPress={press(allow)} />
          <FormButton title="No Thanks" loading={isBusy} onPress={press(decline)} />
        </>
      }
    >
      <UsageAccessScene shows="switch" height={230} />
    </ConsentPage>
  )
}
