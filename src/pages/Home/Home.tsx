import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppDispatch } from '../../store/hooks'
import { theme } from '../../theme/theme'
import { useFoundPayout } from '../Cashout/shared/useFoundPayout'
import { LoadingToast } from '../Connections/shared/LoadingToast'
import { TaskList } from './components/TaskList'
import { InAppMessage } from './inAppMessages/InAppMessage'
import { useMayShowInAppMessages } from './inAppMessages/useMayShowInAppMessages'
import { listenForReceipts } from './sessionEffects/receiptEvents'
import { useLocationRewards } from './useLocationRewards'
import { useMayShowSections } from './useMayShowSections'
import { useOwedReports } from './useOwedReports'
import { useSessionEffects } from './useSessionEffects'

/** Stays mounted under every other page while the user is signed in, so the session's background effects run here. */
export function Home() {
  const dispatch = useAppDispatch()
  // At once: receipts that arrive while nobody listens are lost.
  useEffect(() => listenForReceipts(dispatch), [dispatch])
  // The list's requests and their answers come first; the rest renders during the skeleton's last 200 ms.
  const mayShowSections = useMayShowSections()
  return (
    <View style={styles.home}>
      <TaskList hasSections={mayShowSections} />
      {mayShowSections && <SessionEffects />}
      <LoadingToast />
    </View>
  )
}

// A separate component, so that its subscriptions do not re-render the list.
function SessionEffects() {
  const isLocationRewardShown = useLocationRewards()
  const mayShowMessages = useMayShowInAppMessages()
  useSessionEffects()
  useOwedReports()
  useFoundPayout()
  return mayShowMessages && !isLocationRewardShown && <InAppMessage />
}

const styles = StyleSheet.create({ home: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR } })
