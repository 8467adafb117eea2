import { FormButton } from '../components/buttons/FormButton'
import { GoBackButton } from '../components/buttons/GoBackButton'
import { MessagePage } from '../components/layout/MessagePage'

const TROUBLES = {
  crashed: { title: 'Something went wrong', message: "We couldn't show this page. Please try again." },
  notLoaded: { title: "This page didn't load", message: 'Please check your connection.' },
}

type Props = { trouble: keyof typeof TROUBLES; onTryAgain: () => void }

export function ErrorPage({ trouble, onTryAgain }: Props) {
  return (
    <MessagePage
      picture="warning"
      {...TROUBLES[trouble]}
      footer={
        <>
          <FormButton isPrimary title="Try again" onPress={onTryAgain} />
          <GoBackButton />
        </>
      }
    />
  )
}
