import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { centred } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

type Props = {
  icons: (string | undefined)[]
  moreCount: number
  iconSize?: number
  overlap?: number
  style?: StyleProp<ViewStyle>
}

/** The card's padding, the count box and the lock. */
const RESERVED_WIDTH = 123

/** The blurred icons of the locked games, as many as fit. It opens the Gaming tab. */
export function LockedIconRow({ icons, moreCount, iconSize = 43, overlap = 16, style }: Props) {
  const navigation = useNavigation()
  const press = useOnePress()
  const [width, setWidth] = useState(0)
  const fitting = width ? Math.max(1, Math.floor((width - RESERVED_WIDTH + overlap) / (iconSize - overlap))) : undefined

  return (
    <Touchable
      aria-label={`Locked games: ${moreCount}`}
      onPress={press(() => navigation.navigate('Gaming', { type: 'games', myGames: false }))}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.card, style]}
    >
      {icons.slice(0, fitting).map((uri, index) => (
        <RemoteImage
          key={index}
          uri={uri}
          width={iconSize}
          height={iconSize}
          radius={8}
          blurRadius={5}
          style={[styles.icon, index > 0 && { marginLeft: -overlap }]}
        />
      ))}
      <View style={styles.count}>
        <CustomText style={styles.countText}>+{moreCount}</CustomText>
      </View>
      <View style={styles.lock}>
        <Icon name="lock-closed" size={16} />
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  card: {
    ...centred,
    flexDirection: 'row',
    padding: 16,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  icon: { borderWidth: 2, borderColor: 'white' },
  count: {
    ...centred,
    width: 41,
    height: 41,
    marginLeft: -16,
    borderRadius: 8,
    backgroundColor: theme.colors.BG_SUBTLE,
  },
  countText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  lock: { ...centred, width: 36, height: 36, marginLeft: 4 },
})
