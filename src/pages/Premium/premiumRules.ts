import type { PremiumOffer } from '../../api/records/premium'

/** Dollars a month, unless the user has picked a price. */
export const USUAL_PRICE = 5.99

type Switches = Pick<PremiumOffer, 'socialSecurityPage' | 'waitListOnly'>

export const pageAfterIdentity = ({ waitListOnly }: Switches) => (waitListOnly ? 'PremiumFinish' : 'PremiumPayment')

export const pageAfterPlans = (offer: Switches) =>
  offer.socialSecurityPage ? 'PremiumSocialSecurity' : pageAfterIdentity(offer)

/** The page that the offer itself calls for after its features, if it calls for one. */
export function pageAfterFeatures(offer: Switches & Pick<PremiumOffer, 'bundleOptions'>) {
  if (offer.bundleOptions.length > 0) return 'PremiumBundleSelection'
  if (offer.socialSecurityPage) return 'PremiumSocialSecurity'
  return offer.waitListOnly ? 'PremiumFinish' : undefined
}

export function waitListWording({ displayName, waitListOnly }: Pick<PremiumOffer, 'displayName' | 'waitListOnly'>) {
  const name = displayName || 'Zuvi Premium'
  return {
    title: `You're on the ${name} waitlist, stay tuned!`,
    message: waitListOnly
      ? `We will notify you if you get accepted to ${name} and ask you to re-confirm.`
      : 'No payment information was collected and you will not be charged. We will notify you when Zuvi Premium is available.',
  }
}
