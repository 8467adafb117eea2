import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { getCode } from '../../api/referralLink'
import { Clipboard } from '../../native/Clipboard'
import { openOutside } from '../../native/openInApp'
import { ShareSheet } from '../../native/ShareSheet'
import { useAppSelector } from '../../store/hooks'
import { showFlash } from '../../utils/flash'
import { os } from '../../utils/platform'
import { getCopy, textMessageAddress } from './invitation'

/** The user's code, and the three ways to pass it on. */
export function useInvitation() {
  const referralURL = useAppSelector((state) => state.auth.currentUser.referralURL)
  const message = useAppSelector((state) => getCopy(referralURL, state.referral))
  const [isCopied, setCopied] = useState(false)

  async function copyToClipboard() {
    try {
      await Clipboard.setText(message)
      analytics.track('Copy Link')
      setCopied(true)
    } catch {
      showFlash({ type: 'danger', message: "Your link couldn't be copied. Please try again." })
    }
  }

  function handleTextPress() {
    analytics.track('Open Text Message')
    void openOutside(textMessageAddress(message, os))
  }

  async function handleSharePress() {
    try {
      const app = await ShareSheet.share({ message })
      analytics.track(`Referral Shared via ${app || 'unknown'}`)
    } catch {
      analytics.track('Referral User Did Not Share')
    }
  }

  return { code: getCode(referralURL), isCopied, copyToClipboard, handleTextPress, handleSharePress }
}
