import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../components/IconButton'
import { theme } from '../theme/theme'

const BUTTONS = [
  { tab: 'Home', icon: 'home-outline' },
  { tab: 'Gaming', icon: 'game-controller-outline' },
] as const

export function TabBar({ state, navigation, insets }: BottomTabBarProps) {
  return (
    <View style={[styles.bar, { paddingBottom: insets.bottom }]}>
      {BUTTONS.map(({ tab, icon }) => (
        <IconButton
          key={tab}
          name={icon}
          label={tab}
          color={state.routeNames[state.index] === tab ? theme.ZUVI_PURPLE : 'gray'}
          // By its name alone, so that the tab drops the parameters of a link that opened it before.
          onPress={() => navigation.navigate(tab)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-around', backgroundColor: theme.colors.BG_ELEVATED },
})
