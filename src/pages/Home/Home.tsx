import { useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'
import { theme } from '../../theme/theme'
import { LoadingToast } from '../Connections/shared/LoadingToast'
import { TaskList } from './components/TaskList'
import { InAppMessage } from './inAppMessages/InAppMessage'
import { useMayShowInAppMessages } from './inAppMessages/useMayShowInAppMessages'
import { useLocationRewards } from './useLocationRewards'
import { useSessionEffects } from './useSessionEffects'

/** Stays mounted under every other page for as long as the user is signed in, so the app's standing work lives here. */
export function Home() {
  // The list's requests leave first; the rest renders under the skeleton while the answers are on their way.
  const isWhole = useDeferredValue(true, false)
  return (
    <View style={styles.home}>
      <TaskList hasSections={isWhole} />
      {isWhole && <SessionEffects />}
      <LoadingToast />
    </View>
  )
}

// Apart from Home, so that nothing it follows draws the list again.
function SessionEffects() {
  const isLocationRewardShown = useLocationRewards()
  const mayShowMessages = useMayShowInAppMessages()
  useSessionEffects()
  return mayShowMessages && !isLocationRewardShown && <InAppMessage />
}

const styles = StyleSheet.create({ home: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR } })
