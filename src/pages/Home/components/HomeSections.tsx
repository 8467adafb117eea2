import { memo, type RefObject } from 'react'
import { StyleSheet } from 'react-native'
import {
  CashoutProgressBarExperimentCohort,
  useCashoutProgressBarExperiment,
} from '../../../hooks/experiments/useCashoutProgressBarExperiment'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { BoostedCashbackTaskItem } from '../../Cashback/shared/BoostedCashbackTaskItem'
import { ClaimFeed } from '../../Claims/shared/ClaimFeed'
import { CashoutPedestal } from '../../Earnings/shared/CashoutPedestal'
import { AboveClaims } from './AboveClaims'
import { FeatureSpotlight } from './FeatureSpotlight'
import { LowerSectionsLoader } from './LowerSectionsLoader'

type Props = { hasAppeared: RefObject<boolean>; onCashoutInfoClick: () => void }

/** Home's sections in order. Each selects its own data, so that a response re-renders only that section. */
export const HomeSections = memo(function HomeSections({ hasAppeared, onCashoutInfoClick }: Props) {
  const { cashoutProgressBarCohortName } = useCashoutProgressBarExperiment()
  const hasPedestal = cashoutProgressBarCohortName === CashoutProgressBarExperimentCohort.PEDESTAL

  return (
    <>
      <AboveClaims hasAppeared={hasAppeared}>
        {hasPedestal && <CashoutPedestal style={styles.pedestal} />}
        <FeatureSpotlight />
        <BoostedCashbackTaskItem />
      </AboveClaims>
      <ClaimFeed onCashoutInfoClick={onCashoutInfoClick} />
      <LowerSectionsLoader />
    </>
  )
})

const styles = StyleSheet.create({ pedestal: { marginBottom: semanticSpacing.SPACER_6 } })
