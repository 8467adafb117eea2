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

/** Whom the SDK pays, and what it knows of them. It keeps both over a log-out, and when its next start fails. */
let known: string | undefined

async function initialise(options: AdjoeOptions) {
  await Adjoe.init(offerWallConfig().adjoe_android_hash, options)
  known = JSON.stringify(options)
}

/** Starts the SDK ahead of the first visit to its catalogue, unless it already runs like this. Never rejects. */
export async function startAdjoe(player: Player, hasPersonalizedAds: boolean) {
  const { adjoe_android_enabled: isEnabled, adjoe_android_hash: appHash } = offerWallConfig()
  const options = adjoeOptions(player, hasPersonalizedAds)
  if (!isEnabled || !appHash || known === JSON.stringify(options)) return
  try {
    await initialise(options)
    analytics.track('Initialized adjoe SDK')
  } catch (failure) {
    analytics.trackWithProperties('Failed to initialize adjoe SDK', { error: describeFailure(failure) })
  }
}

/**
 * Resolves with whether the person was still there to see it. Rejects when the catalogue cannot be shown, or not for this
 * player and their present consent.
 */
export async function showAdjoeCatalog(player: Player, hasPersonalizedAds: boolean) {
  const isHere = samePage()
  const options = adjoeOptions(player, hasPersonalizedAds)
  if (known !== JSON.stringify(options)) await initialise(options)
  if (!isHere()) return false
  await Adjoe.showCatalog()
  return true
}
