import type { DrawerContentComponentProps } from '@react-navigation/drawer'
import { Page } from '../components/Page'
import { TitleBar } from '../components/TitleBar'

export function Sidebar({ navigation }: DrawerContentComponentProps) {
  return <Page header={<TitleBar title="Menu" onClose={navigation.closeDrawer} />} />
}
