import { LoadView } from '../../../components/feedback/LoadView'
import { Section } from '../../../components/layout/Section'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useAppSelector } from '../../../store/hooks'
import { isFree } from '../offerListRules'
import { NativeOffersTaskItem } from './NativeOffersTaskItem'
import { useOffersOnFocus } from './useOffersOnFocus'

/** The actions that pay, or the free ones. */
export function OffersSection({ type, hideTitle }: { type?: 'free'; hideTitle?: boolean }) {
  const load = useOffersOnFocus()
  const isBanned = useOfferWallBannedForUser()
  const hasNativeOffers = useExperiment('NATIVE_OFFERS').isExperimentEnabled
  const isEmpty = useAppSelector((state) => state.offers.actions.length === 0)
  const hasFreeOffers = useAppSelector((state) => state.offers.actions.some(isFree))
  if (isBanned || !hasNativeOffers || (type === 'free' && !hasFreeOffers)) return null

  return (
    <Section title={type === 'free' ? 'Free Offers' : 'Rewarded Offers'} hideTitle={hideTitle} hideWhenEmpty>
      {isEmpty && <LoadView load={load} what="the offers" placeholder={null} />}
      <NativeOffersTaskItem type="actions" filterPaid={type ?? 'paid'} />
    </Section>
  )
}
