import { StyleSheet } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { TitleBar } from '../../components/layout/TitleBar'
import { usePlaytimeDailyExperiment } from '../../hooks/experiments/usePlaytimeDailyExperiment'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { openInApp } from '../../native/openInApp'
import { storeAppUsageData } from '../../store/appUsage/appUsageOperations'
import { useAppDispatch } from '../../store/hooks'
import { theme } from '../../theme/theme'
import { ConsentPage } from '../DataDividends/shared/ConsentPage'
import { BUSINESSES } from '../DataDividends/shared/prose'
import { ProseText } from '../DataDividends/shared/ProseText'
import { UsageAccessScene } from './components/UsageAccessScene'
import { appUsageAgreement } from './shared/appUsageConsents'
import { requestUsageAccess } from './usageAccess'
import { useAppUsageStep } from './useAppUsageStep'

/** Obtains the system's usage access, and starts the first upload. */
export function OnboardingAndroidDataUsageAccessInstructions() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { press, goOn, track } = useAppUsageStep()
  const pressLink = useOnePress()
  const { isPlaytimeDailyExperimentEnabled: isDaily } = usePlaytimeDailyExperiment()

  async function allow() {
    if (!(await requestUsageAccess()) || !stack.isFocused()) return
    track('[AndroidDataUsageAccess] Allow Android Usage Data Access - Onboarding')
    void dispatch(storeAppUsageData(false))
    await goOn('OnboardingAndroidDataUsageAccessSuccessClaim')
  }

  function openPolicy(address: string) {
    track('[AndroidAppDataUsageOptIn] Instructions page Open Privacy Policy')
    return openInApp(address)
  }

  function goBack() {
    track('[AndroidAppDataUsageOptIn] Instructions page back button clicked')
    stack.goBack()
  }

  return (
    <ConsentPage
      header={<TitleBar title={isDaily ? undefined : 'APP USAGE REWARDS'} onBack={goBack} />}
      title={isDaily ? 'Allow Permission to Usage Data' : 'Step 1: Allow Permission to Usage Data'}
      smallPrint={
        <ProseText
          prose={appUsageAgreement(BUSINESSES.label)}
          onOpenLink={pressLink(openPolicy)}
          style={styles.agreement}
        />
      }
      footer={<FormButton isPrimary title="Allow Permission" onPress={press(allow)} />}
    >
      <UsageAccessScene shows={isDaily ? 'switch' : 'apps'} height={250} />
    </ConsentPage>
  )
}

const styles = StyleSheet.create({
  agreement: {
    ...theme.textStyles.BODY_SM,
    marginVertical: 8,
    color: theme.colors.TEXT_SECONDARY,
    textAlign: 'center',
  },
})
