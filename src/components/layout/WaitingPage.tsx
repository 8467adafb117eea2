import { IconDisc } from '../pictures/IconDisc'
import { MessagePage, type MessagePageProps } from './MessagePage'
import { TitleBar } from './TitleBar'

type Props = Partial<MessagePageProps> & {
  /** Puts a cross at the top right. */
  onClose?: () => void
}

/** The page that shows while a partner or the server works. Without properties: a spinner and "Loading...". */
export const WaitingPage = ({ onClose, ...page }: Props) => (
  <MessagePage
    header={onClose && <TitleBar onClose={onClose} />}
    picture={<IconDisc name="spinner" />}
    title="Loading..."
    {...page}
  />
)
