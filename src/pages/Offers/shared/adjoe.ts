import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import type { CurrentUser } from '../../../api/records/user'
import { Adjoe, adjoeGender, type AdjoeOptions } from '../../../native/Adjoe'
import { samePage } from '../../../utils/samePage'
import { offerWallConfig } from './offerWallConfig'

type Player = Pick<CurrentUser, 'id' | 'birthday' | 'gender'>

export function adjoeOptions({ id, birthday, gender }: Player, hasPersonalizedAds: boolean): AdjoeOptions {
  const playtimeUserProfile = { birthday, gender: adjoeGender(gender) }
  return { userId: String(id), ...(hasPersonalizedAds && { playtimeUserProfile }) }
}

/** Whom the SDK pays. It keeps its user over a log-out, and when a start for the next one fails. */
let paidUser: CurrentUser['id'] | undefined

async function initialise(player: Player, hasPersonalizedAds: boolean) {
  await Adjoe.init(offerWallConfig().adjoe_android_hash, adjoeOptions(player, hasPersonalizedAds))
  paidUser = player.id
}

/** Starts the SDK ahead of the first visit to its catalogue. Never rejects. */
export async function startAdjoe(player: Player, hasPersonalizedAds: boolean) {
  const { adjoe_android_enabled: isEnabled, adjoe_android_hash: appHash } = offerWallConfig()
  if (!isEnabled || !appHash) return
  try {
    await initialise(player, hasPersonalizedAds)
    analytics.track('Initialized adjoe SDK')
  } catch (failure) {
    analytics.trackWithProperties('Failed to initialize adjoe SDK', { error: describeFailure(failure) })
  }
}

/** Rejects when the catalogue cannot be shown, or not for this player. */
export async function showAdjoeCatalog(player: Player, hasPersonalizedAds: boolean) {
  const isHere = samePage()
  if (paidUser !== player.id) await initialise(player, hasPersonalizedAds)
  if (isHere()) await Adjoe.showCatalog()
}
