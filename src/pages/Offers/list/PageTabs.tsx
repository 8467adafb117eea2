import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

const TABS = [
  { title: 'Explore', icon: 'compass-outline', showsMyGames: false },
  { title: 'My Games', icon: 'play-circle-outline', showsMyGames: true },
] as const

export function PageTabs({ isMyGames, onSwitch }: { isMyGames: boolean; onSwitch: (isMyGames: boolean) => void }) {
  return (
    <View role="tablist" style={styles.row}>
      {TABS.map(({ title, icon, showsMyGames }) => {
        const isActive = showsMyGames === isMyGames
        const color = isActive ? theme.ZUVI_PURPLE : '#8A56E8'
        return (
          <Touchable
            key={title}
            role="tab"
            aria-selected={isActive}
            onPress={() => onSwitch(showsMyGames)}
            style={[styles.tab, isActive && styles.active]}
          >
            <Icon name={icon} size={20} color={color} />
            <CustomText style={[theme.textStyles.BODY_MD_STRONG, { color }]}>{title}</CustomText>
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 20, paddingTop: 4, paddingBottom: 12 },
  tab: {
    flex: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    borderWidth: 1.5,
    borderColor: 'white',
    backgroundColor: 'white',
  },
  active: { borderColor: theme.ZUVI_PURPLE },
})
