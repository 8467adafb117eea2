import { useExperiment } from './useExperiment'

/** The cohorts are "volumeOnly", "combined" and "combinedGradual". */
export function useReceiptScanExperiment() {
  const { isExperimentEnabled: enabled, cohortName } = useExperiment('RECEIPT_SCAN_V3')
  return {
    enabled,
    cohort: enabled ? cohortName : undefined,
    pointValue: enabled ? '10' : undefined,
    showChallenges: enabled,
  }
}
