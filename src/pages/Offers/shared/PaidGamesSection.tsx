import { StyleSheet } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { Section } from '../../../components/layout/Section'
import { useBitlabsGamesHomePageExperiment } from '../../../hooks/experiments/useBitlabsGamesHomePageExperiment'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useHomePageGameListLengthExperiment } from '../../../hooks/experiments/useHomePageGameListLengthExperiment'
import {
  NATIVE_OFFER_LIMITED_CHOICES_EXPERIMENT_COHORTS,
  useNativeOfferLimitedChoicesExperiment,
} from '../../../hooks/experiments/useNativeOfferLimitedChoicesExperiment'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import type { Load } from '../../../hooks/useLoad'
import { useAppSelector } from '../../../store/hooks'
import { isPlayingGame } from '../../../store/offers/offersRules'
import { BitlabsGamesList } from '../bitlabs/BitlabsGamesList'
import { QuickGamingRewards } from '../components/QuickGamingRewards'
import { GamesRefreshCountDownTimer } from '../locked/GamesRefreshCountDownTimer'
import { QUICK_GAMING_COHORTS } from '../offerListRules'
import { WebNativeOfferEntryPoint } from '../web/WebNativeOfferEntryPoint'
import { FeaturedGameSection } from './FeaturedGameSection'
import { GameSource } from './gameSource'
import { NativeOffersTaskItem } from './NativeOffersTaskItem'
import { useOffersOnFocus } from './useOffersOnFocus'
import { useWallPress } from './useWallPress'
import { WallTileRow } from './WallTileRow'

/** The games that pay. Home places the featured game itself, so it is included only elsewhere. */
export function PaidGamesSection({ source }: { source: string }) {
  const load = useOffersOnFocus()
  const isBanned = useOfferWallBannedForUser()
  const hasQuickRewards = QUICK_GAMING_COHORTS.includes(useExperiment('GOAL_ORIENTED_OFFERS').cohortName)
  const { isBitlabsGamesHomePageExperimentEnabled } = useBitlabsGamesHomePageExperiment()
  const bitlabsGames = useAppSelector((state) => state.offers.bitlabsGames)
  if (isBanned) return null

  const isHome = source === 'Home'
  return (
    <>
      {!isHome && <FeaturedGameSection />}
      <RewardedGames load={load} />
      {isBitlabsGamesHomePageExperimentEnabled && (
        <Section title="More Rewarded Games" hideWhenEmpty>
          <BitlabsGamesList {...bitlabsGames} activeTab="new" showViewAllButton source={GameSource.Homepage} />
        </Section>
      )}
      {isHome && hasQuickRewards && <QuickGamingRewards source={source} />}
    </>
  )
}

function RewardedGames({ load }: { load: Load }) {
  const openWall = useWallPress('[Offerwall]')
  const web = useExperiment('WEB_NATIVE_OFFERS')
  const hasNativeList = useExperiment('NATIVE_OFFERS').isExperimentEnabled && !web.isExperimentEnabled
  const { cohortName: limit } = useNativeOfferLimitedChoicesExperiment()
  const { isHomePageGameListLengthExperimentEnabled: isLongList } = useHomePageGameListLengthExperiment()
  const { isOfferWallsRemovalExperimentEnabled } = useShowOfferWallsExperiment()
  const isPlaying = useAppSelector(isPlayingGame)
  const hasGames = useAppSelector((state) => state.offers.games.length > 0)
  const nextRefreshAt = useAppSelector((state) => state.offers.nextRefreshAt)

  const { REFRESHING, UNLOCKING } = NATIVE_OFFER_LIMITED_CHOICES_EXPERIMENT_COHORTS
  const hasWebCard = web.cohortName === 'bigCard'
  const hasWalls = isPlaying && !isOfferWallsRemovalExperimentEnabled
  if (!hasWebCard && !hasWalls && !hasNativeList) return null

  return (
    <Section title="Rewarded Games" hideWhenEmpty childrenStyle={styles.cards}>
      {hasWebCard && (
        <WebNativeOfferEntryPoint
          shouldShowOfferWall={isPlaying}
          onAdjoePress={() => openWall('adjoe')}
          onBesitosPress={() => openWall('besitos')}
        />
      )}
      {hasWalls && !hasWebCard && <WallTileRow size="half" />}
      {hasNativeList && limit === REFRESHING && !!nextRefreshAt && (
        <GamesRefreshCountDownTimer endDate={nextRefreshAt} />
      )}
      {hasNativeList && !hasGames && <LoadView load={load} what="the games" placeholder={null} />}
      {hasNativeList && (
        <NativeOffersTaskItem
          type="games"
          maxItemCap={isLongList ? 10 : 4}
          shouldShowOfferWalls={hasWalls}
          showUnlockTile={limit === UNLOCKING}
        />
      )}
    </Section>
  )
}

const styles = StyleSheet.create({ cards: { gap: 12 } })
