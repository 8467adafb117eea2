import { useImperativeHandle, useRef, type Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { WebView } from 'react-native-webview'
import { isOwnPage, type WebSource } from './webFrameRules'

export type WebFrameHandle = Pick<WebView, 'injectJavaScript' | 'stopLoading' | 'goBack'>

export type WebFrameProps = {
  ref?: Ref<WebFrameHandle>
  /** Its name for screen readers; it is not drawn. */
  label: string
  source: WebSource
  style?: StyleProp<ViewStyle>
  /** A text that the opened page gave to `window.ReactNativeWebView.postMessage`. Other pages are not heard. */
  onMessage?: (text: string) => void
  onLoadEnd?: () => void
  onNavigationStateChange?: (state: { url: string; loading: boolean; canGoBack: boolean }) => void
  onShouldStartLoadWithRequest?: (request: { url: string; navigationType: string }) => boolean
}

/** A web page inside the app. It fills its parent and shows a spinner until it has loaded. */
export function WebFrame({ ref, label, onMessage, ...rest }: WebFrameProps) {
  const view = useRef<WebView>(null)
  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: (script) => view.current?.injectJavaScript(script),
      stopLoading: () => view.current?.stopLoading(),
      goBack: () => view.current?.goBack(),
    }),
    [],
  )

  return (
    <WebView
      ref={view}
      aria-label={label}
      originWhitelist={['*']}
      startInLoadingState
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      androidLayerType="hardware"
      nestedScrollEnabled
      bounces={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      onMessage={
        onMessage && (({ nativeEvent }) => isOwnPage(rest.source, nativeEvent.url) && onMessage(nativeEvent.data))
      }
      {...rest}
    />
  )
}
