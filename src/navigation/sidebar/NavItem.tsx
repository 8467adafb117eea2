import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { Icon, type IconName } from '../../components/icons/Icon'
import { CustomText } from '../../components/text/CustomText'
import { theme } from '../../theme/theme'

export type NavItemProps = { text: string; IconName: IconName; onPress: () => unknown }

export function NavItem({ text, IconName, onPress }: NavItemProps) {
  return (
    <View style={styles.row}>
      <Icon name={IconName} size={24} color={theme.ZUVI_BLACK} />
      <Touchable onPress={() => onPress()} style={styles.target}>
        <CustomText style={styles.label}>{text}</CustomText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  target: { padding: 10 },
  label: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 16, lineHeight: 24, color: theme.ZUVI_BLACK },
})
