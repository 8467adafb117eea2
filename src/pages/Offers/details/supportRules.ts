import type { NativeOffer } from '../../../api/records/offers'
import { settings } from '../../../api/settings'
import type { SupportLinks } from '../../../hooks/experiments/useSupportRedirectV2Experiment'
import { ticketLink } from '../../Support/shared/ticketLink'

type Support = { cohortName: string; links: SupportLinks }

function linkFor(offer: NativeOffer, userId: number | null, { cohortName, links }: Support) {
  if (offer.provider === 'bitlabs' || offer.provider === 'besitos') {
    const { supportUrl } = offer.displayDetails
    return supportUrl && supportUrl + encodeURIComponent(userId ?? '')
  }
  if (cohortName === 'v1') return links.all
  if (cohortName !== 'v2') return undefined
  return offer.multiGoal ? 'supportFlow' : ticketLink(links, { offer, flow: 'offer' })
}

/** Where a user who misses points is sent: "supportFlow" in the app, or an address. Without a link, to the article. */
export const supportDestination = (offer: NativeOffer, userId: number | null, support: Support) =>
  linkFor(offer, userId, support) || settings.missingPointsArticleUrl
