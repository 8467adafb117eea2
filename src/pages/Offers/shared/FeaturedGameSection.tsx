import { Section } from '../../../components/layout/Section'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { NativeOffersBigCard } from '../components/NativeOffersBigCard'
import { useDisplayGame } from '../useDisplayGame'
import { WebNativeOfferEntryPoint } from '../web/WebNativeOfferEntryPoint'
import { GameSource } from './gameSource'
import { useOpenOffer } from './useOpenOffer'

export function FeaturedGameSection() {
  const display = useDisplayGame()
  const openOffer = useOpenOffer()
  const hasWebButton = useExperiment('WEB_NATIVE_OFFERS').cohortName === 'viewAll'
  if (!display) return null

  const { game, type, endDate } = display
  return (
    <Section title={type === 'boosted' ? 'Boosted Game' : 'Featured Game'}>
      <NativeOffersBigCard
        offer={game}
        endDate={endDate}
        onPress={() => openOffer(game, { type: 'games', source: GameSource.FeaturedGameHomepage })}
      />
      {hasWebButton && <WebNativeOfferEntryPoint />}
    </Section>
  )
}
