import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'
import { inBrowser } from '../utils/platform'

/**
 * Has a phone's screen reader say `text` when it appears, unless another page is in front. A browser does that for
 * `role="alert"` and `aria-live`, but an iPhone has no live regions, and Android's say only what changes in them later.
 */
export function useAnnouncement(text: string | false | null | undefined) {
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!text || inBrowser || navigation?.isFocused() === false) return
    AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true })
  }, [text, navigation])
}
