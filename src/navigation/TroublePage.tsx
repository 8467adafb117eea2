import { useNavigation } from '@react-navigation/native'
import { FormButton } from '../components/FormButton'
import { Notice } from '../components/Notice'
import { useOnePress } from '../hooks/useOnePress'

const TROUBLES = {
  crashed: { title: 'Something went wrong', message: "We couldn't show this page. Please try again." },
  notLoaded: { title: "This page didn't load", message: 'Check your connection. It opens as soon as it arrives.' },
}

type Props = { trouble: keyof typeof TROUBLES; onTryAgain: () => void }

export function TroublePage({ trouble, onTryAgain }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()
  return (
    <Notice
      picture="warning"
      {...TROUBLES[trouble]}
      footer={
        <>
          <FormButton isPrimary title="Try again" onPress={onTryAgain} />
          {navigation.canGoBack() && (
            <FormButton buttonType="clear" title="Go back" onPress={press(navigation.goBack)} />
          )}
        </>
      }
    />
  )
}
