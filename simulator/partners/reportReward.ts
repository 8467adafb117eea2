import type { Phone } from '../Phone'

/** A partner reports a reward to our server itself; the app takes no part in it. A lost report is not repeated. */
export async function reportReward(phone: Phone, kind: 'video' | 'survey' | 'offer', reward: Record<string, unknown>) {
  await fetch(`${phone.setup.localServer}/simulator/rewards/${kind}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(reward),
  }).catch(() => {})
}
