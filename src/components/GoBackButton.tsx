import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useOnePress } from '../hooks/useOnePress'
import { FormButton } from './FormButton'

/** "Go back", wherever there is a page to go back to. */
export function GoBackButton({ isPrimary }: { isPrimary?: boolean }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const [canGoBack, setCanGoBack] = useState(false)
  // While a page is drawn for the first time, its navigator may not know of it yet.
  useEffect(() => setCanGoBack(navigation.canGoBack()), [navigation])

  return canGoBack && <FormButton isPrimary={isPrimary} title="Go back" onPress={press(() => navigation.goBack())} />
}
