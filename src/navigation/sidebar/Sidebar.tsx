import { useDrawerStatus, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { CloseButton } from '../../components/CloseButton'
import { CustomText } from '../../components/CustomText'
import { Page } from '../../components/Page'
import { Picture } from '../../components/Picture'
import { Scene } from '../../components/Scene'
import { TitleBar } from '../../components/TitleBar'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { WIDE_REACH } from '../reach'
import { Licenses } from './Licenses'
import { LogOut } from './LogOut'
import { NavItem } from './NavItem'
import { useSidebarItems } from './useSidebarItems'

const LOGO = 90

export function Sidebar({ navigation }: DrawerContentComponentProps) {
  const isOpen = useDrawerStatus() === 'open'
  const firstName = useAppSelector((state) => state.auth.currentUser.firstName)
  const items = useSidebarItems(navigation)
  const press = useOnePress()
  const isShort = useWindowDimensions().height < 780

  const close = <CloseButton size={35} hitSlop={WIDE_REACH} onPress={() => navigation.navigate('Main')} />
  return (
    <View role="navigation" aria-label="Sidebar" aria-hidden={!isOpen} style={styles.sidebar}>
      <Page background="gradient" header={<TitleBar right={close} />} contentStyle={styles.content}>
        <Picture name="squareLogo" size={LOGO} style={styles.logo} />
        <CustomText style={styles.greeting}>Hi {firstName} 👋</CustomText>
        {items.map((item) => (
          <NavItem key={item.text} {...item} onPress={press(item.onPress)} />
        ))}
        <View style={styles.foot}>
          <View style={styles.links}>
            <LogOut />
            <Licenses />
          </View>
          <Scene main="gift" companions={['coin', 'party']} width={isShort ? 130 : 220} style={styles.scene} />
        </View>
      </Page>
    </View>
  )
}

const { SPACER_2, SPACER_5, SPACER_7 } = semanticSpacing

const styles = StyleSheet.create({
  sidebar: { flex: 1 },
  content: { paddingTop: 0, paddingHorizontal: SPACER_7, paddingBottom: SPACER_2 },
  logo: { borderRadius: 0.22 * LOGO, overflow: 'hidden' },
  greeting: {
    marginVertical: SPACER_5,
    fontFamily: theme.FONT_FAMILY_MEDIUM,
    fontSize: 16,
    lineHeight: 20,
    color: theme.ZUVI_BLACK,
  },
  foot: { marginTop: 'auto', flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  links: { alignItems: 'flex-start' },
  scene: { marginTop: -SPACER_5, marginRight: -SPACER_7, pointerEvents: 'none' },
})
