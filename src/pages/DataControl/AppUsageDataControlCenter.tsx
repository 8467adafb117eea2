import { useNavigation } from '@react-navigation/native'
import type { PolicyType } from '../../api/records/consents'
import { useOnePress } from '../../hooks/useOnePress'
import {
  appUsageAgreement,
  PLAYTIME,
  PLAYTIME_POINTS,
  RESEARCH,
  WEEKLY_POINTS,
} from '../AppUsage/shared/appUsageConsents'
import { BUSINESSES } from '../DataDividends/shared/prose'
import { ControlCenterPage } from './components/ControlCenterPage'
import { PoliciesCard } from './components/PoliciesCard'
import { SwitchCard, SwitchRow } from './components/SwitchCard'
import { useConfirmation } from './components/useConfirmation'
import { APP_USAGE_QUESTIONS } from './controlTexts'
import { useConsentDraft } from './useConsentDraft'
import { useSaveAndLeave } from './useSaveAndLeave'

const BOTH: PolicyType[] = [PLAYTIME, RESEARCH]

/** The two app-usage consents. Only its back arrow saves what was switched on. */
export function AppUsageDataControlCenter() {
  const navigation = useNavigation()
  const press = useOnePress()
  const draft = useConsentDraft()
  const { isSaving, saveAndLeave } = useSaveAndLeave(draft, { source: 'App Usage Data Control Center', names: BOTH })
  const { confirm, sheet } = useConfirmation()

  const withConfirmation = (names: PolicyType[], kind: keyof typeof APP_USAGE_QUESTIONS) => (isOn: boolean) => {
    if (isOn) draft.set(names, true)
    else confirm(APP_USAGE_QUESTIONS[kind], () => draft.set(names, false))
  }
  const setPlaytimeTrackingWithConfirmation = withConfirmation([PLAYTIME], 'playtimeTracking')
  const setResearchPersonalizedAdsWithConfirmation = withConfirmation([RESEARCH], 'researchPersonalizedAds')
  const setAppUsageDataWithConfirmation = draft.isOn(PLAYTIME)
    ? withConfirmation(BOTH, 'appUsageData')
    : (isOn: boolean) => draft.set(BOTH, isOn)

  const handleExit = press(() => saveAndLeave())
  const learnMore = press(() => navigation.navigate('AppUsageDataLearnMore'))

  return (
    <ControlCenterPage
      title="App Usage Data Controls"
      pictures={['phone', 'lock', 'joypad', 'coin']}
      introduction={[
        'Earn ',
        PLAYTIME_POINTS,
        ' for rewarded gaming and ',
        WEEKLY_POINTS,
        ' for sharing App Usage Data for Data Dividends.',
      ]}
      draft={draft}
      isSaving={isSaving}
      onBack={handleExit}
      onLearnMore={learnMore}
    >
      <SwitchCard
        title="App Usage Data"
        isOn={draft.isOn(...BOTH)}
        onChange={setAppUsageDataWithConfirmation}
        onInfo={learnMore}
        agreement={appUsageAgreement(BUSINESSES)}
      >
        <SwitchRow
          title="Playtime Tracking"
          isOn={draft.isOn(PLAYTIME)}
          onChange={setPlaytimeTrackingWithConfirmation}
        />
        <SwitchRow
          title="App Usage Data Dividends"
          isOn={draft.isOn(RESEARCH)}
          onChange={setResearchPersonalizedAdsWithConfirmation}
        />
      </SwitchCard>
      <PoliciesCard />
      {sheet}
    </ControlCenterPage>
  )
}
