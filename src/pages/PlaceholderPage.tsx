import { useNavigation, useRoute } from '@react-navigation/native'
import { FormButton } from '../components/FormButton'
import { Notice } from '../components/Notice'
import { useOnePress } from '../hooks/useOnePress'

const inWords = (routeName: string) => routeName.replace(/([a-z])([A-Z\d])/g, '$1 $2').replace(/[-_]/g, ' ')

export function PlaceholderPage() {
  const navigation = useNavigation()
  const press = useOnePress()
  return (
    <Notice
      picture="hourglass"
      title={inWords(useRoute().name)}
      message="This page is on its way."
      footer={navigation.canGoBack() && <FormButton isPrimary title="Go back" onPress={press(navigation.goBack)} />}
    />
  )
}
