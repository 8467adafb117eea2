import { useIsFocused } from '@react-navigation/native'
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { Section } from '../../../components/layout/Section'
import {
  CashoutProgressBarExperimentCohort,
  useCashoutProgressBarExperiment,
} from '../../../hooks/experiments/useCashoutProgressBarExperiment'
import { useEmbeddedSurveysExperiment } from '../../../hooks/experiments/useEmbeddedSurveysExperiment'
import { useZuviGameExperiment } from '../../../hooks/experiments/useZuviGameExperiment'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { BankFeeSection } from '../../BankFees/shared/BankFeeSection'
import { BoostedCashbackTaskItem } from '../../Cashback/shared/BoostedCashbackTaskItem'
import { ChallengesSection } from '../../Challenges/shared/ChallengesSection'
import { ClaimFeed } from '../../Claims/shared/ClaimFeed'
import { ZuviGameTaskItem } from '../../DailyGame/shared/ZuviGameTaskItem'
import { RoktDealTaskItem } from '../../Deals/shared/RoktDealTaskItem'
import { CashoutPedestal } from '../../Earnings/shared/CashoutPedestal'
import { FeaturedGameSection } from '../../Offers/shared/FeaturedGameSection'
import { OffersSection } from '../../Offers/shared/OffersSection'
import { PaidGamesSection } from '../../Offers/shared/PaidGamesSection'
import { ReceiptSection } from '../../Receipts/shared/ReceiptSection'
import {
  RewardedVideoStreakTaskItem,
  RewardedVideoStreakTaskItemPlacement,
} from '../../RewardedVideo/shared/RewardedVideoStreakTaskItem'
import { PersonalizationSection } from '../../Savings/shared/PersonalizationSection'
import { SurveysSection } from '../../Surveys/shared/SurveysSection'
import { calculateGame } from '../feedRules'
import { FeatureSpotlight } from './FeatureSpotlight'
import { OldMoreEarningsList } from '../../MoreEarnings/shared/OldMoreEarningsList'

/** The sections of Home in their order. Each reads its own data, so that an answer redraws only its section. */
export const HomeSections = memo(function HomeSections({ onCashoutInfoClick }: { onCashoutInfoClick: () => void }) {
  const { cashoutProgressBarCohortName } = useCashoutProgressBarExperiment()
  const { isEmbeddedSurveysExperimentEnabled } = useEmbeddedSurveysExperiment()
  const hasPedestal = cashoutProgressBarCohortName === CashoutProgressBarExperimentCohort.PEDESTAL
  const hasOffers = !useOfferWallBannedForUser()

  return (
    <>
      {hasPedestal && <CashoutPedestal style={styles.pedestal} />}
      <FeatureSpotlight />
      <BoostedCashbackTaskItem />
      <ClaimFeed onCashoutInfoClick={onCashoutInfoClick} />
      <DailyEarnings />
      <RoktDealTaskItem />
      {hasOffers && <FeaturedGameSection />}
      {hasOffers && <PaidGamesSection source="Home" />}
      <ReceiptSection />
      <ChallengesSection />
      {hasOffers && <OffersSection />}
      {isEmbeddedSurveysExperimentEnabled && <SurveysSection />}
      <BankFeeSection />
      <PersonalizationSection />
      <OldMoreEarningsList />
    </>
  )
})

function DailyEarnings() {
  const { zuviGameEnabled } = useZuviGameExperiment()
  // Draws again at each visit, so that the game changes with the day.
  useIsFocused()
  return (
    <Section title="Daily Earnings" hideWhenEmpty childrenStyle={styles.cards}>
      <RewardedVideoStreakTaskItem placement={RewardedVideoStreakTaskItemPlacement.HOME} />
      {zuviGameEnabled && <ZuviGameTaskItem {...calculateGame()} />}
    </Section>
  )
}

const styles = StyleSheet.create({
  pedestal: { marginBottom: semanticSpacing.SPACER_6 },
  cards: { gap: semanticSpacing.SPACER_3 },
})
