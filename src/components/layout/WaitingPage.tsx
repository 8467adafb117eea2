import { SlowNote } from '../feedback/SlowNote'
import { IconDisc } from '../pictures/IconDisc'
import { MessagePage, type MessagePageProps } from './MessagePage'
import { TitleBar } from './TitleBar'

type Props = Partial<MessagePageProps> & {
  /** Puts a cross at the top right. */
  onClose?: () => void
}

/**
 * The page that shows while a partner or the server works. Without properties: a spinner and "Loading...". With the
 * spinner, it says when the wait takes long.
 */
export const WaitingPage = ({ onClose, picture, title = 'Loading...', children, ...page }: Props) => (
  <MessagePage
    header={onClose && <TitleBar onClose={onClose} />}
    picture={picture === undefined ? <IconDisc name="spinner" /> : picture}
    title={title}
    {...page}
  >
    {children}
    {picture === undefined && <SlowNote />}
  </MessagePage>
)
