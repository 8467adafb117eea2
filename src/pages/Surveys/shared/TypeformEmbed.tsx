import { useRef, useState } from 'react'
import { WebFrame, type WebFrameHandle, type WebFrameProps } from '../../../components/web/WebFrame'
import { EMBED_DEFAULTS } from '../embedDefaults'
import { MISSING, READY, SUBMITTED, typeformPage, widgetScript, type WidgetOptions } from '../typeformPage'

type Props = WidgetOptions & {
  /** The form's address, with its `hiddenFields`. */
  url: string
  /** Called once, however often the form reports its submission. */
  onSubmit: () => void
  /** Called with whether the form has loaded, once that is known, and with false when it has to load anew. */
  onLoaded?: (hasLoaded: boolean) => void
  /** Overrides the web view's props, including its handlers. */
  webView?: Partial<WebFrameProps>
}

/** One Typeform form. It fills its parent. */
export function TypeformEmbed({ url, onSubmit, onLoaded, webView, ...options }: Props) {
  const frame = useRef<WebFrameHandle>(null)
  const [source] = useState(typeformPage)
  const isSubmitted = useRef(false)

  function onMessage(text: string) {
    if (text === READY || text === MISSING) onLoaded?.(text === READY)
    if (text !== SUBMITTED || isSubmitted.current) return
    isSubmitted.current = true
    onSubmit()
  }

  return (
    <WebFrame
      ref={frame}
      {...EMBED_DEFAULTS}
      source={source}
      onLoadEnd={() => frame.current?.injectJavaScript(widgetScript(url, options))}
      onReopen={() => onLoaded?.(false)}
      onMessage={onMessage}
      {...webView}
    />
  )
}
