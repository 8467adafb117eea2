import type { NativeOffer } from '../../../api/records/offers'
import { settings } from '../../../api/settings'
import type { SupportLinks } from '../../../hooks/experiments/useSupportRedirectV2Experiment'
import { ticketLink } from '../../Support/shared/ticketLink'

type Support = { cohortName: string; links: SupportLinks }

/** Where a user who misses points is sent: the in-app support flow, or an address (absent if the server gave none). */
export function supportDestination(
  offer: NativeOffer,
  userId: number | null,
  { cohortName, links }: Support,
): 'supportFlow' | { address?: string } {
  if (offer.provider === 'bitlabs' || offer.provider === 'besitos') {
    const { supportUrl } = offer.displayDetails
    return { address: supportUrl && supportUrl + encodeURIComponent(userId ?? '') }
  }
  if (cohortName === 'v1') return { address: links.all }
  if (cohortName !== 'v2') return { address: settings.missingPointsArticleUrl }
  if (offer.multiGoal) return 'supportFlow'
  return { address: ticketLink(links, { offer, flow: 'offer' }) || undefined }
}
