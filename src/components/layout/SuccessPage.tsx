import { Celebration } from '../pictures/Celebration'
import { IconDisc } from '../pictures/IconDisc'
import { MessagePage, type MessagePageProps } from './MessagePage'

type Props = Omit<MessagePageProps, 'title' | 'background' | 'behindPicture'> & {
  title?: MessagePageProps['title']
  /** Repeats the burst of confetti. */
  loops?: boolean
}

/** The page at the end of a flow: a `MessagePage` with confetti. */
export function SuccessPage({ picture = <IconDisc name="thumbSign" />, title = 'Success!', loops, ...page }: Props) {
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
