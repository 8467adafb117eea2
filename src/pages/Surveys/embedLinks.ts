import { analytics } from '../../analytics/analytics'
import { messageOf } from '../../api/ApiError'
import { AddressOpener } from '../../native/AddressOpener'
import { os } from '../../utils/platform'

/** Whether a survey's web view may load this address. A mail, telephone or app link goes to the system instead. */
export function shouldLoadInEmbed({ url, navigationType }: { url: string; navigationType: string }) {
  const mayLeave = os === 'android' || navigationType === 'other'
  if (!mayLeave || url.startsWith('http')) return true
  void handToSystem(url)
  return false
}

async function handToSystem(address: string) {
  try {
    if (!(await AddressOpener.canOpen(address))) throw new Error('Unsupported URL')
    await AddressOpener.open(address)
  } catch (failure) {
    analytics.trackWithProperties(`Could not open link from typeform embed: ${address}`, {
      message: messageOf(failure),
      stack: failure instanceof Error ? failure.stack : undefined,
    })
  }
}
