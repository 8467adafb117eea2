import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { LoadFailure } from '../../components/feedback/LoadFailure'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WebFrame, type WebFrameHandle } from '../../components/web/WebFrame'
import { isOwnPage } from '../../components/web/webFrameRules'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'
import { createTrellisListener } from './trellisMessages'
import { NOT_LOADED, trellisPage } from './trellisPage'

/** The partner's window has its own close button. The back arrow is the way out if that window does not load. */
export function InsuranceSavingsWidget() {
  const stack = useStack()
  useEffect(() => analytics.track('View Insurance Widget'), [])
  return (
    <Page background="white" header={<TitleBar onBack={() => stack.goBack()} />} holdsWebFrame>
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
  const press = useOnePress()
  // One at a time: an offer is reported, and may open a window too.
  const openPage = press((address: unknown) => openPartnerPage(address))
  const listen = () => createTrellisListener(dispatch, () => closeFlow(stack), openPage)
  const [onMessage, setOnMessage] = useState(listen)
  const [hasFailed, setFailed] = useState(false)

  /** Undoes a page that opened in place all the same: Android does not ask about sent forms, nor wait long. */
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
      onReopen={() => setOnMessage(listen)}
      // What was typed would be lost. The partner's offers arrive as messages instead.
      onShouldStartLoadWithRequest={({ url, isTopFrame = true }) => !isTopFrame || isOwnPage(source, url)}
      onOpenWindow={openPage}
      onNavigationStateChange={stayOnPage}
    />
  )
}

const styles = StyleSheet.create({ failure: { flex: 1, justifyContent: 'center' } })
