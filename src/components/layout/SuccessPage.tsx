import { IconTile } from '../icons/IconTile'
import { Celebration } from '../pictures/Celebration'
import { MessagePage, type MessagePageProps } from './MessagePage'

type Props = Omit<MessagePageProps, 'title' | 'background' | 'behindPicture'> & {
  title?: MessagePageProps['title']
  /** Repeats the burst of confetti. */
  loops?: boolean
}

/** The page at the end of a flow: a `MessagePage` with confetti. */
export function SuccessPage({
  picture = <IconTile name="thumbs-up-outline" />,
  title = 'Success!',
  loops,
  ...page
}: Props) {
  return (
    <MessagePage
      {...page}
      background="confetti"
      picture={picture}
      behindPicture={<Celebration loops={loops} />}
      title={title}
    />
  )
}
