import { RetailerAction } from '../../../utils/retailers/retailerLinks'

export const elapsedText = (seconds: number) => `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`

export type Wait = {
  action: RetailerAction
  reward?: number
  /** A sync that is presented as a claim. */
  isClaim: boolean
  hasEverLinked: boolean
  /** What a link without a reward is said to link. */
  subject: string
}

/** The title of a waiting page. With a reward, the amount follows it. */
export function waitingTitle({ action, reward, isClaim, hasEverLinked, subject }: Wait): string {
  if (action === RetailerAction.Sync) {
    if (isClaim) return reward ? 'Claiming your' : 'Claiming your pts'
    return reward ? 'Loading receipts for' : 'Loading receipts'
  }
  return `${hasEverLinked ? 'Verifying' : 'Linking'} ${reward ? 'account for' : subject}`
}
