import { useRoute } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import { useParams } from '../../../hooks/navigation'
import { SupportPage, type SupportPageProps } from './SupportPage'

type Props = Omit<SupportPageProps, 'onBack'> & { nextEvent?: string; nextProperties?: object }

/** A step of the ticket for an offer with several goals. Its events are named after its route, and carry the offer. */
export function ReviewPage({ onNext, nextEvent = 'Agree & Continue Clicked', nextProperties, ...page }: Props) {
  const { name } = useRoute()
  const { offer } = useParams<'SupportReviewRequirements'>()
  const track = (event: string, more?: object) =>
    analytics.trackWithProperties(`[${name}] - ${event}`, { offer, ...more })

  function next() {
    track(nextEvent, nextProperties)
    onNext?.()
  }

  return (
    <SupportPage
      buttonTitle="Agree & Continue"
      {...page}
      onNext={onNext && next}
      onBack={() => track('Back Clicked')}
    />
  )
}
