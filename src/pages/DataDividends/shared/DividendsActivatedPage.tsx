import { FormButton } from '../../../components/buttons/FormButton'
import type { MessagePageProps } from '../../../components/layout/MessagePage'
import { SuccessPage } from '../../../components/layout/SuccessPage'

type Props = Pick<MessagePageProps, 'picture'> & {
  /** Completes "You can …". */
  activity: string
  button: string
  onPress: () => unknown
}

/** Ends an opt-in that stood before something else, which its button goes on to. */
export const DividendsActivatedPage = ({ picture, activity, button, onPress }: Props) => (
  <SuccessPage
    picture={picture}
    title="Data Dividends activated!"
    message={`You are now eligible to get paid for your data, and can ${activity}. View and update your data settings anytime in the sidebar.`}
    footer={<FormButton isPrimary title={button} onPress={onPress} />}
  />
)
