import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Spinner } from '../feedback/Spinner'
import type { WebFrameProps } from './WebFrame'
import { safeSource, shouldLoad } from './webFrameLinks'
import { isOwnPage } from './webFrameRules'

const SANDBOX = 'allow-scripts allow-forms allow-popups allow-modals'

/** Gives a page what a phone's web view gives it. A page that the frame moves on to does not know the key. */
const bridge = (key: string) => `{
  const tell = (news) => parent.postMessage({ key: '${key}', ...news }, '*')
  window.ReactNativeWebView = { postMessage: (text) => tell({ text: String(text) }) }
  addEventListener('message', (event) => event.source === parent && event.data?.run && (0, eval)(event.data.run))
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]')?.href
    if (!link || /^(https?|about|javascript):/.test(link)) return
    event.preventDefault()
    tell({ link })
  })
}`

const asAttribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;')

/** Only inline pages and those of the app's own origin can be heard or given a script: a browser seals off all others. */
export function WebFrame({ ref, label, source: given, style, ...on }: WebFrameProps) {
  const source = safeSource(given)
  const frame = useRef<HTMLIFrameElement>(null)
  const [key] = useState(() => crypto.getRandomValues(new Uint32Array(4)).join('-'))
  const [isLoading, setIsLoading] = useState(true)

  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: (run) => frame.current?.contentWindow?.postMessage({ run }, '*'),
      // A frame shares the browser's history with the app, so it never says that it could go back.
      stopLoading() {},
      goBack() {},
    }),
    [],
  )

  const hear = useEffectEvent(({ source: sender, data }: MessageEvent) => {
    if (sender !== frame.current?.contentWindow || data?.key !== key) return
    if (typeof data.text === 'string') on.onMessage?.(data.text)
    if (typeof data.link === 'string') shouldLoad({ url: data.link, navigationType: 'other' }, on)
  })
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  function onLoad() {
    const page = frame.current?.contentDocument
    if (page && isOwnPage(source, page.URL)) {
      page.head.append(Object.assign(page.createElement('script'), { text: bridge(key) }))
    }
    setIsLoading(false)
    on.onLoadEnd?.()
    const url = page?.URL ?? ('uri' in source ? source.uri : (source.baseUrl ?? 'about:blank'))
    on.onNavigationStateChange?.({ url, loading: false, canGoBack: false })
  }

  const content =
    'uri' in source
      ? { src: source.uri, sandbox: `${SANDBOX} allow-same-origin` }
      : {
          srcDoc: `<base href="${asAttribute(source.baseUrl ?? '')}"><script>${bridge(key)}</script>${source.html}`,
          sandbox: SANDBOX,
        }
  return (
    <View style={[styles.frame, style]}>
      <iframe
        ref={frame}
        title={label}
        {...content}
        onLoad={onLoad}
        style={{ flex: 1, width: '100%', minHeight: 0, border: 0 }}
      />
      {isLoading && <Spinner style={StyleSheet.absoluteFill} />}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: 'white' } })
