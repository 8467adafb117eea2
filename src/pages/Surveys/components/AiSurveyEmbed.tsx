import { WebFrame, type WebFrameProps } from '../../../components/web/WebFrame'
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

/** One AI survey page. It fills its parent: put it in a `Page`, which keeps it clear of the keyboard. */
export function AiSurveyEmbed({ url, onSubmit, onScreenout, onClose, webView }: Props) {
  function onMessage(text: string) {
    if (text === SUBMITTED) onSubmit()
    else if (text === 'onScreenout') onScreenout?.()
    else if (text === 'close') onClose?.()
  }
  return <WebFrame {...EMBED_DEFAULTS} source={{ uri: url }} onMessage={onMessage} {...webView} />
}
