import { useDrawerStatus, type DrawerContentComponentProps } from '@react-navigation/drawer'
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { WIDE_HIT_SLOP } from '../../components/buttons/hitSlop'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Picture } from '../../components/pictures/Picture'
import { Scene } from '../../components/pictures/Scene'
import { CustomText } from '../../components/text/CustomText'
import { useAfter } from '../../hooks/useAfter'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { inBrowser } from '../../utils/platform'
import { SECOND } from '../../utils/time'
import { Licenses } from './Licenses'
import { LogOut } from './LogOut'
import { NavItem } from './NavItem'
import { useSidebarItems } from './useSidebarItems'

const LOGO = 90
const ROWS_ABOVE_LARGE_SCENE = 8

/** Keeps the Tab key out of the sidebar once it has slid away. A phone's drawer does this by itself. */
const OUT_OF_REACH = inBrowser && ({ visibility: 'hidden', transition: 'visibility 0s 0.3s' } as ViewStyle)

/** Home renders first. The sidebar renders shortly after, so that a swipe does not reveal an empty one. */
export function Sidebar({ navigation }: DrawerContentComponentProps) {
  const isOpen = useDrawerStatus() === 'open'
  const isDue = useAfter(isOpen ? 0 : SECOND)

  return (
    <View
      role="navigation"
      aria-label="Sidebar"
      aria-hidden={!isOpen}
      style={[styles.sidebar, !isOpen && OUT_OF_REACH]}
    >
      {(isOpen || isDue) && <Menu navigation={navigation} />}
    </View>
  )
}

function Menu({ navigation }: Pick<DrawerContentComponentProps, 'navigation'>) {
  const firstName = useAppSelector((state) => state.auth.currentUser.firstName)
  const items = useSidebarItems(navigation)
  const press = useOnePress()
  const { height } = useWindowDimensions()
  const hasRoom = height >= 780 && items.length <= ROWS_ABOVE_LARGE_SCENE

  const close = <CloseButton size={35} hitSlop={WIDE_HIT_SLOP} onPress={() => navigation.navigate('Main')} />
  const scene = <Scene main="gift" companions={['coin', 'party']} width={hasRoom ? 220 : 120} style={styles.scene} />
  const foot = (
    <View style={styles.foot}>
      <LogOut />
      <Licenses />
    </View>
  )
  return (
    <Page
      background="gradient"
      backdrop={scene}
      header={<TitleBar right={close} />}
      footer={foot}
      contentStyle={styles.content}
    >
      <Picture name="squareLogo" size={LOGO} style={styles.logo} />
      <CustomText style={styles.greeting}>{`Hi ${firstName} 👋`}</CustomText>
      {items.map((item) => (
        <NavItem key={item.text} {...item} onPress={press(item.onPress)} />
      ))}
    </Page>
  )
}

const { SPACER_2, SPACER_5, SPACER_7 } = semanticSpacing

const styles = StyleSheet.create({
  sidebar: { flex: 1 },
  content: { paddingTop: 0, paddingHorizontal: SPACER_7, paddingBottom: 0 },
  logo: { borderRadius: 0.22 * LOGO, overflow: 'hidden' },
  greeting: {
    marginVertical: SPACER_5,
    fontFamily: theme.FONT_FAMILY_MEDIUM,
    fontSize: 16,
    lineHeight: 20,
    color: theme.ZUVI_BLACK,
  },
  foot: {
    alignItems: 'flex-start',
    marginLeft: SPACER_7 - SPACER_5,
    marginBottom: -SPACER_2,
  },
  scene: { position: 'absolute', right: 0, bottom: SPACER_7 },
})
