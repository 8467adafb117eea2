import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import { WebFrame, type WebFrameHandle, type WebFrameProps } from '../../../components/web/WebFrame'
import { theme } from '../../../theme/theme'
import { SUBMITTED, typeformPage, widgetScript, type WidgetOptions } from '../typeformPage'

type Props = WidgetOptions & {
  /** The form's address, with its `hiddenFields`. */
  url: string
  /** Called once, however often the form reports its submission. */
  onSubmit: () => void
  /** Overrides the web view's props, including its handlers. */
  webView?: Partial<WebFrameProps>
}

/** One Typeform form. It fills its parent. */
export function TypeformEmbed({ url, onSubmit, webView, ...options }: Props) {
  const frame = useRef<WebFrameHandle>(null)
  const [source] = useState(typeformPage)
  const isSubmitted = useRef(false)

  function onMessage(text: string) {
    if (text !== SUBMITTED || isSubmitted.current) return
    isSubmitted.current = true
    onSubmit()
  }

  return (
    <WebFrame
      ref={frame}
      label="Survey"
      source={source}
      style={styles.frame}
      onLoadEnd={() => frame.current?.injectJavaScript(widgetScript(url, options))}
      onMessage={onMessage}
      onLinkFailed={trackFailedLink}
      {...webView}
    />
  )
}

function trackFailedLink(address: string, failure: unknown) {
  analytics.trackWithProperties(`Could not open link from typeform embed: ${address}`, {
    message: messageOf(failure),
    stack: failure instanceof Error ? failure.stack : undefined,
  })
}

const styles = StyleSheet.create({ frame: { backgroundColor: theme.PRIMARY_BACKGROUND_COLOR } })
