import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../analytics/analytics'
import { CameraButton } from '../components/buttons/CameraButton'
import { Touchable } from '../components/buttons/Touchable'
import { Icon } from '../components/icons/Icon'
import { CustomText } from '../components/text/CustomText'
import { nav } from '../hooks/navigation'
import { useOfferWallBannedForUser } from '../hooks/useBannedFeature'
import { useDataDividendCallback } from '../hooks/useDataDividendCallback'
import { useOnePress } from '../hooks/useOnePress'
import { ScrollRefContext } from '../pages/Home/shared/ScrollRefContext'
import { theme } from '../theme/theme'

function scanReceipt() {
  analytics.trackWithProperties('[ReceiptScanner] Receipt Tab Icon Scan Receipts Click', { policyAuthorization: true })
  nav.navigate('ReceiptScan', { screen: 'ReceiptScanner', params: { source: 'ReceiptButtonNavigator' } })
}

/** Home, the camera and Gaming. The camera opens the scanner above the tabs; it never selects one. */
export function TabBar({ state, navigation, insets }: BottomTabBarProps) {
  const press = useOnePress()
  const homeList = useContext(ScrollRefContext)
  const isGamingBarred = useOfferWallBannedForUser()
  const scanWithConsent = useDataDividendCallback(scanReceipt)
  const selected = state.routeNames[state.index]

  function goHome() {
    if (selected === 'Home') homeList.current?.scrollTo({ x: 0, y: 0, animated: true })
    else navigation.navigate('Home')
  }

  return (
    <View style={[styles.bar, { paddingBottom: insets.bottom }]}>
      <View role="tablist" style={styles.tabs}>
        <TabButton label="Home" icon="home" isSelected={selected === 'Home'} onPress={goHome} />
        <TabButton
          label="Gaming"
          icon="game-controller"
          isSelected={selected === 'Gaming'}
          disabled={isGamingBarred}
          // By its name alone, so that the tab drops the parameters of a link that opened it before.
          onPress={() => navigation.navigate('Gaming')}
        />
      </View>
      {/* Not a tab, so it is outside the tab list. */}
      <CameraButton onPress={press(scanWithConsent)} style={styles.camera} />
    </View>
  )
}

type TabButtonProps = {
  label: string
  icon: 'home' | 'game-controller'
  isSelected: boolean
  disabled?: boolean
  onPress: () => void
}

function TabButton({ label, icon, isSelected, ...rest }: TabButtonProps) {
  const color = isSelected ? theme.ZUVI_PURPLE : theme.colors.TEXT_SECONDARY
  return (
    <Touchable {...rest} role="tab" aria-label={label} aria-selected={isSelected} style={styles.tab}>
      <Icon name={isSelected ? icon : `${icon}-outline`} size={26} color={color} />
      <CustomText style={[styles.label, { color }]}>{label}</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  bar: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.colors.BG_SUBTLE,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  tabs: { flexDirection: 'row', justifyContent: 'space-between' },
  tab: { width: '40%', height: 56, paddingTop: 8, alignItems: 'center' },
  label: theme.textStyles.BODY_SM,
  camera: { position: 'absolute', top: -20, alignSelf: 'center' },
})
