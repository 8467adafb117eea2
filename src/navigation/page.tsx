import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect, useState, type ComponentType, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SECOND } from '../utils/time'
import { CrashGuard } from './CrashGuard'
import { TroublePage } from './TroublePage'

const TRY_AGAIN_AFTER = SECOND
const EXPLAIN_AFTER = 10 * SECOND

/** A page that is loaded when it is first opened. Not `React.lazy`, which would hold it back for 300 ms. */
export function page<Name extends string>(load: () => Promise<Record<NoInfer<Name>, ComponentType>>, name: Name) {
  let loaded: ComponentType | undefined

  return function LoadedPage() {
    const [Page, setPage] = useState(() => loaded)
    const [isOverdue, setOverdue] = useState(false)

    async function fetchPage() {
      try {
        loaded = (await load())[name]
        setPage(() => loaded)
      } catch {
        setOverdue(true)
      }
    }

    useLayoutEffect(() => {
      if (Page) return
      void fetchPage()
      const again = setInterval(fetchPage, TRY_AGAIN_AFTER)
      const patience = setTimeout(setOverdue, EXPLAIN_AFTER, true)
      return () => {
        clearInterval(again)
        clearTimeout(patience)
      }
    }, [Page])

    return (
      <Frame>
        {Page ? (
          <CrashGuard>
            <Page />
          </CrashGuard>
        ) : (
          isOverdue && <TroublePage trouble="notLoaded" onTryAgain={fetchPage} />
        )}
      </Frame>
    )
  }
}

/** A page that comes with the app's first script, because a start should not wait for it. */
export function readyPage(Page: ComponentType) {
  return function ReadyPage() {
    return (
      <Frame>
        <Page />
      </Frame>
    )
  }
}

/** Stands in for a page that is not built yet. Who builds the page puts it in its stack file. */
export const placeholder = page(() => import('../pages/PlaceholderPage'), 'PlaceholderPage')

/** Stands in for a step of onboarding that is not built yet. Who builds it takes its line out of `plainSteps.ts`. */
export const plainStep = page(() => import('../pages/Onboarding/PlainStep'), 'PlainStep')

// Covered pages stay mounted, so journeys need a mark on the one in front.
function Frame({ children }: { children: ReactNode }) {
  return (
    <View style={styles.frame} testID={useIsFocused() ? 'front-page' : undefined}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
