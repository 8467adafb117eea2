import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isWebAddress } from '../../utils/webAddress'
import type { WebFrameProps } from './WebFrame'
import { WebFrameCover } from './WebFrameCover'
import { safeSource, shouldLoad } from './webFrameLinks'
import { isOwnPage } from './webFrameRules'

const SANDBOX = 'allow-scripts allow-forms allow-popups allow-modals'

/**
 * Gives the page the same bridge as a phone's web view, which also asks the app before it follows a link. A page that
 * the frame navigates to does not have the key.
 */
const bridge = (key: string, { onMessage, onOpenWindow }: Pick<WebFrameProps, 'onMessage' | 'onOpenWindow'>) => `{
  const tell = (news) => parent.postMessage({ key: '${key}', ...news }, '*')
  if (${!!onMessage}) window.ReactNativeWebView = { postMessage: (text) => tell({ text: String(text) }) }
  addEventListener('message', (event) => event.source === parent && event.data?.run && (0, eval)(event.data.run))
  addEventListener('click', (event) => {
    const link = event.target.closest?.('a[href]')
    const opensTab = event.ctrlKey || event.metaKey
    if (!link || opensTab || event.defaultPrevented || /^(about|javascript):/.test(link.href)) return
    event.preventDefault()
    tell({ link: link.href, opensWindow: link.target === '_blank' })
  })
  if (${!!onOpenWindow}) window.open = (address) => {
    if (address) tell({ link: new URL(address, document.baseURI).href, opensWindow: true })
    return null
  }
}`

const asAttribute = (text: string) => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;')

/** Messages and injected scripts work only for inline and same-origin pages: the browser isolates all others. */
export function WebFrame({ ref, label, source: given, style, ...on }: WebFrameProps) {
  const source = safeSource(given)
  const frame = useRef<HTMLIFrameElement>(null)
  const [key] = useState(() => crypto.getRandomValues(new Uint32Array(4)).join('-'))
  const [isLoading, setIsLoading] = useState(true)
  const script = bridge(key, on)
  const injectJavaScript = (run: string) => frame.current?.contentWindow?.postMessage({ run }, '*')

  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript,
      // An iframe shares the browser's history with the app, so it never reports that it can go back.
      stopLoading() {},
      goBack() {},
    }),
    [],
  )

  function follow(url: string, opensWindow: boolean) {
    if (opensWindow && on.onOpenWindow && isWebAddress(url)) on.onOpenWindow(url)
    else if (shouldLoad({ url, navigationType: 'other' }, on))
      injectJavaScript(`location.assign(${JSON.stringify(url)})`)
  }

  const hear = useEffectEvent(({ source: sender, data }: MessageEvent) => {
    if (sender !== frame.current?.contentWindow || data?.key !== key) return
    if (typeof data.text === 'string') on.onMessage?.(data.text)
    if (typeof data.link === 'string') follow(data.link, data.opensWindow)
  })
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])

  function onLoad() {
    const page = frame.current?.contentDocument
    if (page && isOwnPage(source, page.URL)) {
      page.head.append(Object.assign(page.createElement('script'), { text: script }))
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
          srcDoc: `<base href="${asAttribute(source.baseUrl ?? '')}"><script>${script}</script>${source.html}`,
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
      {isLoading && <WebFrameCover style={style} />}
    </View>
  )
}

const styles = StyleSheet.create({ frame: { flex: 1, backgroundColor: 'white' } })
