import { SlowNote } from '../feedback/SlowNote'
import { IconTile } from '../icons/IconTile'
import { MessagePage, type MessagePageProps } from './MessagePage'
import { TitleBar } from './TitleBar'

type Props = Partial<MessagePageProps> & {
  /** Puts a cross at the top right. */
  onClose?: () => void
  spinnerColor?: string
}

/**
 * The page that shows while a partner or the server works. Without properties: a spinner and "Loading...". With the
 * spinner, it says when the wait takes long.
 */
export const WaitingPage = ({ onClose, picture, spinnerColor, title = 'Loading...', children, ...page }: Props) => (
  <MessagePage
    header={onClose && <TitleBar onClose={onClose} />}
    picture={picture === undefined ? <IconTile name="spinner" color={spinnerColor} /> : picture}
    title={title}
    {...page}
  >
    {children}
    {picture === undefined && <SlowNote />}
  </MessagePage>
)
