import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { analytics } from '../../analytics/analytics'
import { WebFrame, type WebFrameHandle } from '../../components/web/WebFrame'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { createTrellisListener } from './trellisMessages'
import { trellisPage } from './trellisPage'

export function InsuranceSavingsWidget() {
  const { top } = useSafeAreaInsets()
  useEffect(() => analytics.track('View Insurance Widget'), [])
  return (
    <View style={[styles.page, { paddingTop: Math.max(top, 40) }]}>
      <TrellisWidget />
    </View>
  )
}

function TrellisWidget() {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)
  const frame = useRef<WebFrameHandle>(null)
  const [source] = useState(() => trellisPage(userId))
  const [onMessage] = useState(() =>
    createTrellisListener(dispatch, () => {
      // The user may have left already, and `closeFlow` closes whatever is in front.
      if (stack.isFocused()) closeFlow(stack)
    }),
  )

  /** Undoes a page that the partner opens in place. Its offers arrive as messages instead. */
  function stayOnPage({ canGoBack }: { canGoBack: boolean }) {
    if (!canGoBack) return
    frame.current?.stopLoading()
    frame.current?.goBack()
  }

  return (
    <WebFrame ref={frame} label="Trellis" source={source} onMessage={onMessage} onNavigationStateChange={stayOnPage} />
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } })
