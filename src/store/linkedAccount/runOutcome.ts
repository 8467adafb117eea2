import { rejectAfter } from '../../utils/timeouts'

/**
 * How a link or a sync that the user waits for has ended. After "failed" the user is offered another try; "cancelled"
 * was the user's own choice; "abandoned" is a failure that leaves no link to repair.
 */
export type RunOutcome = { end: 'succeeded' | 'failed' | 'cancelled' | 'abandoned'; pointsAwarded?: number }

/** Opens the waiting page of a Rover operation. */
export type ShowWaiting = (run: { retailer: string; reward: number }, outcome: Promise<RunOutcome>) => void

/** An outcome that the first call of `settle` decides. Without one in time, it is a failure. */
export function outcomeWithin(ms: number) {
  let settle!: (outcome: RunOutcome) => void
  const settled = new Promise<RunOutcome>((resolve) => (settle = resolve))
  const outcome = rejectAfter(ms, settled, () => new Error('Timed out')).catch((): RunOutcome => ({ end: 'failed' }))
  return { outcome, settle }
}
