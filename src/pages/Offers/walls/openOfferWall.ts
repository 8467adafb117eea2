import type { Consents } from '../../../api/records/consents'
import type { CurrentUser } from '../../../api/records/user'
import { openOutside } from '../../../native/openInApp'
import { os } from '../../../utils/platform'
import { samePage } from '../../../utils/samePage'
import { showAdjoeCatalog } from '../shared/adjoe'
import { getAdjoeOfferWallUrl } from '../shared/offerLinks'
import { offerWallConfig } from '../shared/offerWallConfig'

type UserId = CurrentUser['id'] | string

const encoded = (userId: UserId) => encodeURIComponent(userId ?? '')

/** Fails silently if the system cannot open the URL. */
export function openOfferWallInBrowser(address: string) {
  void openOutside(address)
}

export function openNewOfferWallInBrowser(userId: UserId, address: string) {
  openOfferWallInBrowser(address.replace('{userId}', encoded(userId)))
}

export const openrevUOfferWall = (userId: UserId) =>
  openOfferWallInBrowser(offerWallConfig().revu_url + encoded(userId))

export const openAdGemOfferWall = (userId: UserId) =>
  openOfferWallInBrowser(offerWallConfig().adgem_url + encoded(userId))

export const openBesitosOfferWall = (userId: UserId) => openNewOfferWallInBrowser(userId, offerWallConfig().besitosUrl)

/**
 * Resolves with whether it has opened. On Android the caller must obtain usage access first, and this rejects if the
 * catalogue cannot be shown.
 */
export async function openAdjoeWall(user: CurrentUser, consents: Consents) {
  if (os === 'android') return showAdjoeCatalog(user, consents.personalized_ads === true)
  const isHere = samePage()
  const wall = `${offerWallConfig().adjoe_ios_url}?user_id=${encoded(user.id)}`
  const address = await getAdjoeOfferWallUrl(wall, user, consents)
  if (!isHere()) return false
  openOfferWallInBrowser(address)
  return true
}
