import { DrawerActions, useNavigation } from '@react-navigation/native'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { IconButton } from '../../components/IconButton'
import { LOGO_HEADER } from './defaultHeader'

function MenuButton() {
  const navigation = useNavigation()
  return <IconButton name="menu" label="Menu" onPress={() => navigation.dispatch(DrawerActions.openDrawer())} />
}

/** The header above the tabs. */
export const LOGGED_IN_HEADER: StackNavigationOptions = { ...LOGO_HEADER, headerLeft: () => <MenuButton /> }
