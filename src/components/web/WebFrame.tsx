import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView } from 'react-native-webview'
import { useAppSelector } from '../../store/hooks'
import { checksum } from '../../utils/checksum'
import { os } from '../../utils/platform'
import { isWebAddress } from '../../utils/webAddress'
import { WebFrameCover } from './WebFrameCover'
import { handToSystem, safeSource, shouldLoad, type LinkHandlers } from './webFrameLinks'
import { androidScript, emptyStorageScript, isOwnPage, type WebSource } from './webFrameRules'

export type WebFrameHandle = Pick<WebView, 'injectJavaScript' | 'stopLoading' | 'goBack'>

export type WebFrameProps = LinkHandlers & {
  ref?: Ref<WebFrameHandle>
  /** The accessibility label; not displayed. */
  label: string
  source: WebSource
  style?: StyleProp<ViewStyle>
  /** The page finds nothing that it has stored at an earlier visit. On Android no other page finds its cookies then. */
  isPrivate?: boolean
  /**
   * Called with each string that the opened page passes to `window.ReactNativeWebView.postMessage`. Messages from other
   * pages are ignored, unless `isHeard` says otherwise.
   */
  onMessage?: (text: string) => void
  /** Asked with the address that a message comes from. A browser never delivers those of another site. */
  isHeard?: (address: string) => boolean
  onLoadEnd?: () => void
  /** Called when the page opens anew, from its beginning: what it has reported so far no longer holds. */
  onReopen?: () => void
  onNavigationStateChange?: (state: { url: string; loading: boolean; canGoBack: boolean }) => void
}

/** A web page inside the app. It fills its parent, and says so when it loads slowly or not at all. */
export function WebFrame({
  ref,
  label,
  source,
  style,
  isPrivate = false,
  onMessage,
  isHeard = (address) => isOwnPage(source, address),
  onShouldStartLoadWithRequest,
  onOpenWindow,
  onLinkFailed,
  onReopen,
  ...rest
}: WebFrameProps) {
  const links = { onShouldStartLoadWithRequest, onLinkFailed }
  const view = useRef<WebView>(null)
  const { id, createdAt } = useAppSelector(({ auth }) => auth.currentUser)
  const [visit] = useState(Math.random)
  // A checksum, so that the page does not learn who it is.
  const startsEmpty = emptyStorageScript(String(isPrivate ? visit : checksum(`${id} ${createdAt}`)))
  const [opening, setOpening] = useState(0)
  const [isGone, setGone] = useState(false)
  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: (script) => view.current?.injectJavaScript(script),
      stopLoading: () => view.current?.stopLoading(),
      goBack: () => view.current?.goBack(),
    }),
    [],
  )

  function openWindow(address: string) {
    if (!isWebAddress(address)) void handToSystem(address, links)
    else if (onOpenWindow) onOpenWindow(address)
    else view.current?.injectJavaScript(`location.assign(${JSON.stringify(address)})`)
  }

  function reopen() {
    onReopen?.()
    setOpening(opening + 1)
    setGone(false)
  }

  if (isGone) return <WebFrameCover style={style} onRetry={reopen} />
  return (
    <WebView
      key={opening}
      ref={view}
      aria-label={label}
      source={safeSource(source)}
      style={style}
      // The web view would hand whatever is not on this list to the system, without asking `shouldLoad`.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={(request) => shouldLoad(request, links)}
      // So would Android with a link for a new window. iOS loads such a link in place by itself.
      onOpenWindow={
        os === 'android' || onOpenWindow ? ({ nativeEvent }) => openWindow(nativeEvent.targetUrl) : undefined
      }
      incognito={isPrivate}
      // For the next person. The cookies go when they sign in, and on Android "incognito" ends nothing but cookies.
      injectedJavaScriptBeforeContentLoaded={os === 'android' ? androidScript(!!onMessage) + startsEmpty : startsEmpty}
      startInLoadingState
      renderLoading={() => <WebFrameCover style={style} />}
      // For a page of our own, `reload` would fetch its base address.
      renderError={() => (
        <WebFrameCover style={style} onRetry={'uri' in source ? () => view.current?.reload() : reopen} />
      )}
      // Phones may end a page while the app is in the background, and the web view stays white. iOS has the first event,
      // Android the second.
      onContentProcessDidTerminate={() => setGone(true)}
      onRenderProcessGone={() => setGone(true)}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      androidLayerType="hardware"
      nestedScrollEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      onMessage={onMessage && (({ nativeEvent }) => isHeard(nativeEvent.url) && onMessage(nativeEvent.data))}
      {...rest}
    />
  )
}
