import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { PolicyType } from '../../api/records/consents'
import { useOnePress } from '../../hooks/useOnePress'
import { getHealthSources } from '../../store/health/healthOperations'
import { healthPlatform } from '../../store/health/healthPlatforms'
import { healthUnlink, isLinkedOnServer } from '../../store/health/healthRules'
import { unlinkHealth } from '../../store/health/unlinkHealth'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { findOwed } from '../../store/owed/owedRules'
import { isUnderWay, owe } from '../../store/owed/untilAnswered'
import { hasRead } from '../../store/pendingRequests/pendingRequestsRules'
import { ControlCenterPage } from './components/ControlCenterPage'
import { SwitchCard, SwitchRow } from './components/SwitchCard'
import { useConfirmation } from './components/useConfirmation'
import { HEALTH_AGREEMENT, TURN_ON_DIVIDENDS, unlinkQuestion } from './controlTexts'
import { healthStudies } from './draftRules'
import { useConsentDraft } from './useConsentDraft'
import { useSaveAndLeave } from './useSaveAndLeave'

const SOURCE = 'Health Data Control Center'
const SELF_REPORTED = 'health_self_reported'
const OBSERVED = 'health_observed'
const SAVE_ORDER: PolicyType[] = ['anonymous_research', SELF_REPORTED, OBSERVED]

/** The health consents, the linked health platform and the studies. Only its back arrow saves what was switched on. */
export function HealthDataControlCenter() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const press = useOnePress()
  const { confirm, sheet } = useConfirmation()

  const platform = healthPlatform()
  const isLinked = useAppSelector((state) => isLinkedOnServer(state.health.sources))
  const mayBeLinked = useAppSelector((state) => !hasRead(state, getHealthSources)) || isLinked
  const owedUnlink = useAppSelector((state) => findOwed(state, healthUnlink(platform.type)))
  const [isUnlinkChosen, setUnlinkChosen] = useState(false)

  async function unlink() {
    setUnlinkChosen(false)
    if (!isLinked) {
      // It is sent once the sources have been read, if there is a link.
      dispatch(owe(healthUnlink(platform.type)))
      return true
    }
    analytics.trackWithProperties(`Health ${platform.name} Opt Out`, { source: SOURCE })
    return dispatch(unlinkHealth())
  }

  const draft = useConsentDraft()
  const studies = healthStudies(draft.values)
  const { isSaving, saveAndLeave } = useSaveAndLeave(draft, {
    source: SOURCE,
    names: SAVE_ORDER,
    unlink: isUnlinkChosen ? unlink : undefined,
  })

  /** Sharing health data needs Data Dividends. */
  function setWithConfirmation(names: PolicyType[], isOn: boolean) {
    if (!isOn || draft.isOn('anonymous_research')) draft.set(names, isOn)
    else confirm(TURN_ON_DIVIDENDS, () => draft.set(['anonymous_research', ...names], true))
  }

  const setSelfReportedWithConfirmation = (isOn: boolean) => setWithConfirmation([SELF_REPORTED], isOn)
  const setObservedWithConfirmation = (isOn: boolean) => setWithConfirmation([OBSERVED], isOn)

  function setSelfReportedAndObservedWithConfirmation(isOn: boolean) {
    setWithConfirmation([SELF_REPORTED, OBSERVED], isOn)
    if (!isOn && mayBeLinked) setUnlinkChosen(true)
  }

  function setIsAppleHealthGoogleFitEnabledWithConfirmation(isOn: boolean) {
    if (!isOn) confirm(unlinkQuestion(platform.name), () => setUnlinkChosen(true))
  }

  const setCustomHealthPolicy = (customPolicyId: number, authorized: boolean) =>
    draft.choose([{ policyId: customPolicyId, authorized }])
  const setAllCustomHealthPolicies = (authorized: boolean) =>
    draft.choose(studies.map(({ customPolicyId }) => ({ policyId: customPolicyId, authorized })))

  const handleExit = press(() => {
    const isRepeated = owedUnlink && isLinked && !isUnderWay(owedUnlink)
    return saveAndLeave({ unlink: isUnlinkChosen || isRepeated ? unlink : undefined })
  })
  const learnMore = press(() => navigation.navigate('HealthDataControlCenterLearnMore'))

  return (
    <ControlCenterPage
      title="Health Data Controls"
      pictures={['heart', 'lock', 'shoe', 'coin']}
      introduction="Earn even more and participate in custom studies with Health Rewards."
      draft={draft}
      isSaving={isSaving}
      onBack={handleExit}
      onLearnMore={learnMore}
    >
      <SwitchCard
        title="Health Data"
        isOn={draft.isOn(SELF_REPORTED, OBSERVED)}
        onChange={setSelfReportedAndObservedWithConfirmation}
        onInfo={learnMore}
        agreement={HEALTH_AGREEMENT}
      >
        <SwitchRow
          title="Self-Reported Health Data"
          isOn={draft.isOn(SELF_REPORTED)}
          onChange={setSelfReportedWithConfirmation}
        />
        <SwitchRow title="Observed Health Data" isOn={draft.isOn(OBSERVED)} onChange={setObservedWithConfirmation} />
        {isLinked && (
          <SwitchRow
            title={platform.name}
            isOn={!isUnlinkChosen && !owedUnlink}
            onChange={setIsAppleHealthGoogleFitEnabledWithConfirmation}
          />
        )}
      </SwitchCard>

      {studies.length > 0 && (
        <SwitchCard
          title="Custom Health Studies"
          isOn={studies.some(({ authorized }) => authorized)}
          onChange={setAllCustomHealthPolicies}
          onInfo={learnMore}
          agreement={HEALTH_AGREEMENT}
        >
          {studies.map((study) => (
            <SwitchRow
              key={study.customPolicyId}
              title={study.name}
              isOn={study.authorized}
              onChange={(isOn) => setCustomHealthPolicy(study.customPolicyId, isOn)}
            />
          ))}
        </SwitchCard>
      )}
      {sheet}
    </ControlCenterPage>
  )
}
