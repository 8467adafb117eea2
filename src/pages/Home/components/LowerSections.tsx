import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { Section } from '../../../components/layout/Section'
import { useEmbeddedSurveysExperiment } from '../../../hooks/experiments/useEmbeddedSurveysExperiment'
import { useZuviGameExperiment } from '../../../hooks/experiments/useZuviGameExperiment'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useNow } from '../../../hooks/useNow'
import { utcDayOf } from '../../../store/video/videoRules'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { BankFeeSection } from '../../BankFees/shared/BankFeeSection'
import { ChallengesSection } from '../../Challenges/shared/ChallengesSection'
import { ZuviGameTaskItem } from '../../DailyGame/shared/ZuviGameTaskItem'
import { RoktDealTaskItem } from '../../Deals/shared/RoktDealTaskItem'
import { OldMoreEarningsList } from '../../MoreEarnings/shared/OldMoreEarningsList'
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

/** The sections below the claims, in order. A script of their own, which only `LowerSectionsLoader` imports. */
export const LowerSections = memo(function LowerSections() {
  const { isEmbeddedSurveysExperimentEnabled } = useEmbeddedSurveysExperiment()
  const hasOffers = !useOfferWallBannedForUser()

  return (
    <>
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
  // The game changes with the day.
  useNow(utcDayOf)
  return (
    <Section title="Daily Earnings" hideWhenEmpty childrenStyle={styles.cards}>
      <RewardedVideoStreakTaskItem placement={RewardedVideoStreakTaskItemPlacement.HOME} />
      {zuviGameEnabled && <ZuviGameTaskItem {...calculateGame()} />}
    </Section>
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
