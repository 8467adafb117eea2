import { useRef } from 'react'
import { WebFrame, type WebFrameProps } from '../../../components/web/WebFrame'
import { isOwnPage } from '../../../components/web/webFrameRules'
import { EMBED_DEFAULTS } from '../embedDefaults'
import { SUBMITTED } from '../typeformPage'

type Props = {
  url: string
  onSubmit: () => void
  onScreenout?: () => void
  onClose?: () => void
  /** Overrides the web view's props, including its handlers. */
  webView?: Partial<WebFrameProps>
}

/** One AI survey page. It fills its parent: put it in a `Page` with `holdsWebFrame`. */
export function AiSurveyEmbed({ url, onSubmit, onScreenout, onClose, webView }: Props) {
  // A survey may move on to other sites, and is heard there too. A frame inside its page is not.
  const pages = useRef([url])

  function onMessage(text: string) {
    if (text === SUBMITTED) onSubmit()
    else if (text === 'onScreenout') onScreenout?.()
    else if (text === 'close') onClose?.()
  }
  return (
    <WebFrame
      {...EMBED_DEFAULTS}
      source={{ uri: url }}
      onMessage={onMessage}
      onNavigationStateChange={(state) => pages.current.push(state.url)}
      isHeard={(address) => pages.current.some((uri) => isOwnPage({ uri }, address))}
      {...webView}
    />
  )
}
