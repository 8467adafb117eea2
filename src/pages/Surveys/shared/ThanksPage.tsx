import { useNavigation } from '@react-navigation/native'
import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { useOnePress } from '../../../hooks/useOnePress'

/** After a form that pays nothing. */
export function ThanksPage() {
  const navigation = useNavigation()
  const press = useOnePress()
  const button = <FormButton isPrimary title="Continue" onPress={press(() => navigation.goBack())} />
  return <SuccessPage title=" Thanks for letting us know!" footer={button} />
}
