import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import { Rover, type RoverCollectOptions, type RoverDelegate } from '../../../native/Rover'
import { SecureStorage } from '../../../native/SecureStorage'
import { sameUser } from '../../../utils/sameUser'
import { MINUTE, pause, SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { lastCollectionKeyOf } from '../credentials'

/** The pause after an account's last collection. */
const COOLDOWNS = {
  login: 5 * SECOND,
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

/** The collections that are starting, by merchant. */
const activeMerchantLocks = new Map<number, Promise<void>>()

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

type Collection = [options: RoverCollectOptions, delegate: RoverDelegate, context: RoverCollectContext]

function trackerFor({ origin, merchantId, retailer }: RoverCollectContext) {
  const same = sameUser()
  return (event: string, properties: object) => {
    const about = { origin, merchantId, retailer, ...properties }
    if (same()) analytics.trackWithProperties(`[RoverCollectCoordinator] ${event}`, about)
  }
}

async function start(...[options, delegate, context]: Collection) {
  const same = sameUser()
  const track = trackerFor(context)
  const { allowed, ...cooldown } = await canRun(context)
  if (!allowed && !isWatched(context)) return track('Collect Skipped', { reason: 'COOLDOWN', ...cooldown })
  if (!allowed) await pause(cooldown.cooldownMsRemaining)
  if (!same()) return

  track('Collect Begin', { lookbackDays: context.lookbackDays })
  try {
    // A call that is never answered must not lock the merchant for ever.
    await waitAtMost(MINUTE, Rover.collect(options, delegate))
  } catch (failure) {
    track('Collect Error', { error: messageOf(failure) })
    throw failure
  } finally {
    await markRun(context)
  }
}

/** Somebody waits for their sign-in. It starts later than the others would, but it is never skipped. */
const isWatched = ({ origin }: RoverCollectContext) => origin === 'login'

/**
 * Starts one collection per merchant at a time, and spaces those of one account. Use it through `roverCollect.ts`.
 */
export const RoverCollectionCoordinator = {
  /** Also resolves when the collection is skipped; the delegate then has no `uuid`. Rejects with the SDK's failure. */
  async collect(...collection: Collection): Promise<void> {
    const [, , context] = collection
    const { merchantId } = context
    const same = sameUser()
    while (activeMerchantLocks.has(merchantId)) {
      if (!isWatched(context)) return trackerFor(context)('Collect Skipped', { reason: 'MERCHANT_LOCKED' })
      await activeMerchantLocks.get(merchantId)!.catch(() => {})
      if (!same()) return
    }
    const starting = start(...collection).finally(() => activeMerchantLocks.delete(merchantId))
    activeMerchantLocks.set(merchantId, starting)
    await starting
  },
}
