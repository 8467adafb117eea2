import { useNavigation } from '@react-navigation/native'
import { FormButton } from '../../components/FormButton'
import { useOnePress } from '../../hooks/useOnePress'
import { PlaceholderPage } from '../PlaceholderPage'

export function DataControlCenter() {
  const navigation = useNavigation()
  const press = useOnePress()
  return (
    <PlaceholderPage>
      <FormButton
        buttonType="clear"
        title="Delete My Account"
        onPress={press(() => navigation.navigate('DeleteAccount'))}
      />
    </PlaceholderPage>
  )
}
