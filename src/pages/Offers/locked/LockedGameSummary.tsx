import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { Icon } from '../../../components/icons/Icon'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { cardStyles } from '../components/cardStyles'

export const LOCKED_BLUR = 5

/** A white row with the blurred icon, the name, the amount (`children`) and a lock. */
export function LockedGameSummary({ offer, children }: { offer: NativeOffer; children: ReactNode }) {
  const icon = getImageUrlForDevice(offer.displayDetails.imageUrl)
  return (
    <View style={styles.row}>
      <RemoteImage uri={icon} width={43} height={43} radius={8} blurRadius={LOCKED_BLUR} />
      <View style={styles.texts}>
        <CustomText numberOfLines={1} style={cardStyles.name}>
          {offer.name}
        </CustomText>
        <CustomText style={styles.points}>{children}</CustomText>
      </View>
      <Icon name="lock-closed" size={18} color={theme.colors.GRAY_400} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  texts: { flex: 1, gap: 2 },
  points: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE },
})
