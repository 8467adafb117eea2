import { memo } from 'react'
import { StyleSheet } from 'react-native'
import {
  CashoutProgressBarExperimentCohort,
  useCashoutProgressBarExperiment,
} from '../../../hooks/experiments/useCashoutProgressBarExperiment'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { BoostedCashbackTaskItem } from '../../Cashback/shared/BoostedCashbackTaskItem'
import { ClaimFeed } from '../../Claims/shared/ClaimFeed'
import { CashoutPedestal } from '../../Earnings/shared/CashoutPedestal'
import { FeatureSpotlight } from './FeatureSpotlight'
import { LowerSectionsLoader } from './LowerSectionsLoader'

/** Home's sections in order. Each selects its own data, so that a response re-renders only that section. */
export const HomeSections = memo(function HomeSections({ onCashoutInfoClick }: { onCashoutInfoClick: () => void }) {
  const { cashoutProgressBarCohortName } = useCashoutProgressBarExperiment()
  const hasPedestal = cashoutProgressBarCohortName === CashoutProgressBarExperimentCohort.PEDESTAL

  return (
    <>
      {hasPedestal && <CashoutPedestal style={styles.pedestal} />}
      <FeatureSpotlight />
      <BoostedCashbackTaskItem />
      <ClaimFeed onCashoutInfoClick={onCashoutInfoClick} />
      <LowerSectionsLoader />
    </>
  )
})

const styles = StyleSheet.create({ pedestal: { marginBottom: semanticSpacing.SPACER_6 } })
