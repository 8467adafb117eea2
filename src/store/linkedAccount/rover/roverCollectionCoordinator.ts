import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import { Rover, type RoverCollectOptions, type RoverDelegate } from '../../../native/Rover'
import { SecureStorage } from '../../../native/SecureStorage'
import { sameUser } from '../../../utils/sameUser'
import { MINUTE, SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { lastCollectionKeyOf } from '../credentials'

/** The pause after an account's last collection. Whoever signs in by hand never waits for one. */
const COOLDOWNS = {
  login: 0,
  backfill: 30 * SECOND,
  sync: MINUTE,
  background: 5 * MINUTE,
  manual: 3 * SECOND,
}

export type RoverCollectContext = {
  origin: keyof typeof COOLDOWNS
  merchantId: number
  retailer?: string
  account?: string
  userId?: number | string | null
  /** Only reported. */
  lookbackDays?: number
}

const activeMerchantLocks = new Set<number>()

const getStorageKey = (context: RoverCollectContext) => lastCollectionKeyOf(context, context.userId)

async function canRun(context: RoverCollectContext) {
  const lastRunAt = Number(await SecureStorage.get(getStorageKey(context)).catch(() => null))
  const elapsed = Date.now() - lastRunAt
  const cooldownMsRemaining = COOLDOWNS[context.origin] - elapsed
  // A last run in the future means that the clock was set back. It must not block collections until then.
  return { allowed: !(elapsed >= 0 && cooldownMsRemaining > 0), lastRunAt, cooldownMsRemaining }
}

const markRun = (context: RoverCollectContext) =>
  SecureStorage.set(getStorageKey(context), String(Date.now()), 'whileUnlocked').catch(() => {})

/**
 * Starts one automatic collection per merchant at a time, and spaces those of one account. Use it through
 * `roverCollect.ts`.
 */
export const RoverCollectionCoordinator = {
  /** Also resolves when the collection is skipped; the delegate then has no `uuid`. Rejects with the SDK's failure. */
  async collect(options: RoverCollectOptions, delegate: RoverDelegate, context: RoverCollectContext): Promise<void> {
    const { origin, merchantId, retailer, lookbackDays } = context
    const same = sameUser()
    const track = (event: string, properties: object) =>
      same() &&
      analytics.trackWithProperties(`[RoverCollectCoordinator] ${event}`, {
        origin,
        merchantId,
        retailer,
        ...properties,
      })

    const isLocked = activeMerchantLocks.has(merchantId) && origin !== 'login'
    if (isLocked) return void track('Collect Skipped', { reason: 'MERCHANT_LOCKED' })
    activeMerchantLocks.add(merchantId)
    try {
      const { allowed, ...cooldown } = await canRun(context)
      if (!allowed) return void track('Collect Skipped', { reason: 'COOLDOWN', ...cooldown })
      if (!same()) return

      track('Collect Begin', { lookbackDays })
      try {
        // A call that is never answered must not lock the merchant for ever.
        await waitAtMost(MINUTE, Rover.collect(options, delegate))
      } catch (failure) {
        track('Collect Error', { error: messageOf(failure) })
        throw failure
      } finally {
        await markRun(context)
      }
    } finally {
      activeMerchantLocks.delete(merchantId)
    }
  },
}
