import { useFocusEffect } from '@react-navigation/native'
import { guarded } from '../analytics/crashLog'
import { StatusBar } from '../native/StatusBar'

// Counted, because a new page gets the focus before the previous one loses it.
let darkPages = 0

function lightenStatusBar() {
  if (++darkPages === 1) void guarded('setLightContent', () => StatusBar.setLightContent())
  return () => {
    if (--darkPages === 0) void guarded('setDarkContent', () => StatusBar.setDarkContent())
  }
}

function leaveStatusBar() {}

/** For a page with a dark background: the status bar is light while the page is in front. */
export function useLightStatusBar(isPageDark = true) {
  useFocusEffect(isPageDark ? lightenStatusBar : leaveStatusBar)
}
