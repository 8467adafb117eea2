import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { LoadFailure } from '../../components/feedback/LoadFailure'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WebFrame, type WebFrameHandle } from '../../components/web/WebFrame'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { createTrellisListener } from './trellisMessages'
import { NOT_LOADED, trellisPage } from './trellisPage'

/** The partner's window has its own close button. The back arrow is the way out if that window does not load. */
export function InsuranceSavingsWidget() {
  const stack = useStack()
  useEffect(() => analytics.track('View Insurance Widget'), [])
  return (
    <Page
      background="white"
      header={<TitleBar onBack={() => stack.goBack()} />}
      scroll={false}
      contentStyle={styles.content}
    >
      <TrellisWidget />
    </Page>
  )
}

function TrellisWidget() {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)
  const frame = useRef<WebFrameHandle>(null)
  const [source] = useState(() => trellisPage(userId))
  const [onMessage] = useState(() => createTrellisListener(dispatch, () => closeFlow(stack)))

  const [hasFailed, setFailed] = useState(false)

  /** Undoes a page that the partner opens in place. Its offers arrive as messages instead. */
  function stayOnPage({ canGoBack }: { canGoBack: boolean }) {
    if (!canGoBack) return
    frame.current?.stopLoading()
    frame.current?.goBack()
  }

  if (hasFailed) {
    return (
      <View style={styles.failure}>
        <LoadFailure message="We couldn't load the insurance quotes." onRetry={() => setFailed(false)} />
      </View>
    )
  }
  return (
    <WebFrame
      ref={frame}
      label="Trellis"
      source={source}
      // Or the next person on the phone would find the last one signed in at an insurer.
      isPrivate
      onMessage={(text) => (text === NOT_LOADED ? setFailed(true) : onMessage(text))}
      onNavigationStateChange={stayOnPage}
    />
  )
}

const styles = StyleSheet.create({ content: { padding: 0 }, failure: { flex: 1, justifyContent: 'center' } })
