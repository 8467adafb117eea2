/*
 * Draws the user's initials in a round badge; empty initials leave a plain disc.
 */
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../components/text/CustomText'
import { theme } from '../../theme/theme'

/**
 * Width, height and radius all derive from this, since the shape is a circle only while the radius
 * is half the side.
 */
const SIZE = 32

export function ProfileIcon({ initials }: { initials: string }) {
  return (
    <View style={styles.circle}>
      <CustomText style={styles.initials}>{initials}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.colors.BG_BRAND,
  },
  initials: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 13, color: 'black' },
})
