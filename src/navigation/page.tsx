import { useIsFocused } from '@react-navigation/native'
import { useLayoutEffect, useState, type ComponentType, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

/** A page that is loaded when it is first opened. Not `React.lazy`, which would hold it back for 300 ms. */
export function page<Name extends string>(load: () => Promise<Record<NoInfer<Name>, ComponentType>>, name: Name) {
  let Page: ComponentType | undefined

  return function LoadedPage() {
    const [, redraw] = useState(false)

    useLayoutEffect(() => {
      if (Page) return
      const get = () =>
        load().then((module) => {
          clearInterval(again)
          Page = module[name]
          redraw(true)
        }, console.error)
      const again = setInterval(get, 1000)
      get()
      return () => clearInterval(again)
    }, [])

    return <Frame>{Page && <Page />}</Frame>
  }
}

// Covered pages stay mounted, so journeys need a mark on the one in front.
function Frame({ children }: { children: ReactNode }) {
  return (
    <View style={styles.frame} testID={useIsFocused() ? 'front-page' : undefined}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1 } })
