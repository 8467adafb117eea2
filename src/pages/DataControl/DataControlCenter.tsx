import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import type { PolicyType } from '../../api/records/consents'
import { FormButton } from '../../components/buttons/FormButton'
import { CustomText } from '../../components/text/CustomText'
import { useAndroidDataUsageAccessExperiment } from '../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { isGranted } from '../../store/policyAuthorization/policyAuthorizationRules'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { PLAYTIME, RESEARCH } from '../AppUsage/shared/appUsageConsents'
import { MARKET_RESEARCH, PERSONALIZED_ADS } from '../DataDividends/shared/DataUsesCard'
import { cardStyles } from './components/cardStyles'
import { ControlCenterPage } from './components/ControlCenterPage'
import { PoliciesCard } from './components/PoliciesCard'
import { StatusRow } from './components/StatusRow'
import { SwitchCard, SwitchRow } from './components/SwitchCard'
import { useConfirmation } from './components/useConfirmation'
import { DIVIDENDS_AGREEMENT, SENSITIVE_AGREEMENT, TRACKING_NOTICE, TURN_OFF_DIVIDENDS } from './controlTexts'
import { useConsentDraft } from './useConsentDraft'
import { useHealthOptInExperiment } from './useHealthOptInExperiment'
import { useSaveAndLeave } from './useSaveAndLeave'
import { useTrackingRule } from './useTrackingRule'

const SOURCE = 'Control Center'
const SENSITIVE: PolicyType[] = ['sensitive_race_data', 'precise_geo_data']
const SAVE_ORDER: PolicyType[] = ['personalized_ads', 'anonymous_research', ...SENSITIVE]
const HEALTH: PolicyType[] = ['health_self_reported', 'health_observed']

/**
 * The four general consents, and the way to the other control centres. Only its back arrow and those rows save what was
 * switched on.
 */
export function DataControlCenter() {
  const navigation = useNavigation()
  const press = useOnePress()
  const stored = useAppSelector((state) => state.policyAuthorization)
  const { isHealthOptInExperimentEnabled } = useHealthOptInExperiment()
  const { isAndroidDataUsageAccessExperimentEnabled } = useAndroidDataUsageAccessExperiment()
  const draft = useConsentDraft()
  const { isSaving, saveAndLeave } = useSaveAndLeave(draft, { source: SOURCE, names: SAVE_ORDER })
  const handlePersonalizedAdsToggle = useTrackingRule(draft, SOURCE)
  const { confirm, sheet } = useConfirmation()

  const handleExit = press((target: 'exit' | 'health' | 'appUsage') => {
    if (target === 'exit') return saveAndLeave()
    const page = target === 'health' ? 'HealthDataControlCenter' : 'AppUsageDataControlCenter'
    return saveAndLeave({ leave: () => navigation.navigate(page) })
  })

  function setAnonymousWithConfirmation(isOn: boolean) {
    if (isOn) draft.set(['anonymous_research'], true)
    else confirm(TURN_OFF_DIVIDENDS, () => draft.set(['anonymous_research'], false))
  }

  function setDataDividends(isOn: boolean) {
    setAnonymousWithConfirmation(isOn)
    handlePersonalizedAdsToggle(isOn)
    if (!isOn) draft.set(SENSITIVE, false)
  }

  function setSensitiveData(isOn: boolean) {
    draft.set(SENSITIVE, isOn)
    if (isOn) setDataDividends(true)
  }

  const plainSwitch = (name: PolicyType) => ({
    isOn: draft.isOn(name),
    onChange: (isOn: boolean) => draft.set([name], isOn),
  })

  return (
    <ControlCenterPage
      title="Data Dividend Controls"
      pictures={['shield', 'lock', 'chart', 'megaphone']}
      introduction="Get paid for your data and earn more with Data Dividends."
      draft={draft}
      isSaving={isSaving}
      onBack={() => handleExit('exit')}
      onLearnMore={press(() => navigation.navigate('DataControlLearnMore'))}
    >
      <SwitchCard
        title="Data Dividends"
        isOn={draft.isOn('personalized_ads', 'anonymous_research')}
        onChange={setDataDividends}
        agreement={DIVIDENDS_AGREEMENT}
      >
        <SwitchRow
          {...MARKET_RESEARCH}
          isOn={draft.isOn('anonymous_research')}
          onChange={setAnonymousWithConfirmation}
        />
        <SwitchRow {...PERSONALIZED_ADS} isOn={draft.isOn('personalized_ads')} onChange={handlePersonalizedAdsToggle} />
      </SwitchCard>

      {isHealthOptInExperimentEnabled && HEALTH.some((name) => name in stored) && (
        <StatusRow
          title="Health Data"
          isOn={HEALTH.some((name) => isGranted(stored, name))}
          onPress={() => handleExit('health')}
        />
      )}
      {isAndroidDataUsageAccessExperimentEnabled && (
        <StatusRow
          title="App Usage Data"
          isOn={draft.isKnown ? isGranted(stored, PLAYTIME) || isGranted(stored, RESEARCH) : undefined}
          onColor={theme.colors.ICON_CONNECTED}
          onPress={() => handleExit('appUsage')}
        />
      )}

      <SwitchCard
        title="Other Sensitive Data"
        isOn={draft.isOn(...SENSITIVE)}
        onChange={setSensitiveData}
        agreement={SENSITIVE_AGREEMENT}
      >
        <SwitchRow title="Racial / Ethnic Origin" {...plainSwitch('sensitive_race_data')} />
        <SwitchRow title="Precise Geolocation" {...plainSwitch('precise_geo_data')} />
      </SwitchCard>

      <PoliciesCard>
        <View style={[cardStyles.divided, styles.notice]}>
          <CustomText role="heading" style={cardStyles.heading}>
            Opt out of Online Tracking Technologies
          </CustomText>
          <CustomText style={cardStyles.smallPrint}>{TRACKING_NOTICE}</CustomText>
        </View>
      </PoliciesCard>
      <FormButton
        buttonType="clear"
        icon="log-out-outline"
        title="Delete My Account"
        titleColor={theme.colors.TEXT_BRAND}
        onPress={press(() => navigation.navigate('DeleteAccount'))}
      />
      {sheet}
    </ControlCenterPage>
  )
}

const styles = StyleSheet.create({ notice: { paddingTop: semanticSpacing.SPACER_3 } })
