import { Section } from '../../../components/layout/Section'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppSelector } from '../../../store/hooks'
import { BoostCards } from '../components/BoostCards'

/** The "Daily Boost" list of promoted cashback offers. It shows what other screens and Home's refresh have fetched. */
export function BoostedCashbackTaskItem() {
  const hasLinks = useExperiment('BUTTON_LINKS_EXPERIMENT').isExperimentEnabled
  const hasPromotedLinks = useExperiment('BUTTON_PROMOTED_LINKS_EXPERIMENT').isExperimentEnabled
  const offers = useAppSelector(({ cashback }) => cashback.cashbackOffers?.merchantOffers)
  const promotedOffers = offers?.filter(({ promoted }) => promoted) ?? []
  if (!hasLinks || !hasPromotedLinks || promotedOffers.length === 0) return null

  return (
    <Section title="Daily Boost" subtitle="Boost your points by shopping through Zuvi's link">
      <BoostCards offers={promotedOffers} promoted />
    </Section>
  )
}
