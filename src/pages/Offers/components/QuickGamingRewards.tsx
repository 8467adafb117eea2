import { Section } from '../../../components/layout/Section'
import { useAppSelector } from '../../../store/hooks'
import { quickRewardGames } from '../offerListRules'
import { GameSource } from '../shared/gameSource'
import { OfferTaskItem } from '../shared/OfferTaskItem'
import { useOpenOffer } from '../shared/useOpenOffer'

/** The two games picked as quick rewards. `source` names the hosting page, and reaches the offer's link. */
export function QuickGamingRewards({ source }: { source: string }) {
  const openOffer = useOpenOffer()
  const games = quickRewardGames(
    useAppSelector((state) => state.offers.games),
    useAppSelector((state) => state.featuredGame.quickGamingRewards),
  )
  if (games.length === 0) return null

  return (
    <Section title="Quick Gaming Rewards" spacing={5}>
      {games.map((game, index) => (
        <OfferTaskItem
          key={game.id}
          offer={game}
          index={index}
          goalOrientedOffers
          selfSpacing
          onPressBoost={() =>
            openOffer(
              game,
              { type: 'games', source, offerPosition: index + 1 },
              { source: GameSource.QuickGamingRewards, quickGamingRewards: true },
            )
          }
        />
      ))}
    </Section>
  )
}
