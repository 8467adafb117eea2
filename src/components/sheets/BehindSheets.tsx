import { useEffect, useSyncExternalStore, type PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { createListeners } from '../../utils/listeners'
import { inBrowser } from '../../utils/platform'

let openSheets = 0
const listeners = createListeners()

function countSheets(change: 1 | -1) {
  openSheets += change
  listeners.notify()
}

/** Tells `BehindSheets` that a sheet is open. */
export function useCoversPages(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return
    countSheets(1)
    return () => countSheets(-1)
  }, [isOpen])
}

/** Holds the pages. A phone's screen reader passes them over while a sheet is open; a browser's does so by itself. */
export function BehindSheets({ children }: PropsWithChildren) {
  const isCovered = useSyncExternalStore(listeners.subscribe, () => openSheets > 0)
  if (inBrowser) return children
  return (
    <View aria-hidden={isCovered} collapsable={false} style={styles.fills}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ fills: { flex: 1 } })
