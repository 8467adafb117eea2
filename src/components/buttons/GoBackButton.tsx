import { useNavigation } from '@react-navigation/native'
import { useSyncExternalStore } from 'react'
import { useOnePress } from '../../hooks/useOnePress'
import { FormButton } from './FormButton'

/** "Go back", wherever there is a page to go back to. */
export function GoBackButton() {
  const navigation = useNavigation()
  const press = useOnePress()
  // During a page's first render, its navigator's state may not include it yet.
  const canGoBack = useSyncExternalStore(
    (onChange) => navigation.addListener('state', onChange),
    () => navigation.canGoBack(),
  )

  return canGoBack && <FormButton title="Go back" onPress={press(() => navigation.goBack())} />
}
