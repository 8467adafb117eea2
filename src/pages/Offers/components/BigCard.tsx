import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { BANNER_HEIGHT, cardStyles } from './cardStyles'
import { TagBox } from './TagBox'

type Props = {
  name: string
  logo: string | undefined
  logoRadius?: number
  banner: string | undefined
  badges?: ReactNode
  tags: ComponentProps<typeof TagBox>[]
  points: ReactNode
  buttonText: string
  onPress: () => void
}

/** The layout of a large game card. All of it is one button. */
export function BigCard({ name, logo, logoRadius = 8, banner, badges, tags, points, buttonText, onPress }: Props) {
  return (
    <Touchable activeOpacity={0.8} onPress={() => onPress()} style={cardStyles.bigCard}>
      {!!banner && (
        <View>
          <RemoteImage uri={banner} width="100%" height={BANNER_HEIGHT} />
          <View style={[StyleSheet.absoluteFill, styles.veil]} />
        </View>
      )}
      {!!badges && <View style={[styles.badges, !!banner && styles.overBanner]}>{badges}</View>}
      <View style={[cardStyles.panel, !!banner && cardStyles.panelOverBanner]}>
        <View style={styles.row}>
          <RemoteImage uri={logo} width={48} height={48} radius={logoRadius} />
          <View style={styles.texts}>
            <CustomText numberOfLines={1} style={cardStyles.name}>
              {name}
            </CustomText>
            <View style={styles.tags}>
              {tags.map(({ displayName, emoji }, index) => (
                <TagBox key={index} displayName={displayName} emoji={emoji} />
              ))}
            </View>
          </View>
          <View style={styles.points}>{points}</View>
        </View>
        <View style={cardStyles.button}>
          <CustomText style={cardStyles.buttonText}>{buttonText}</CustomText>
        </View>
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  badges: { flexDirection: 'row', gap: 8, paddingTop: 12, paddingLeft: 12 },
  overBanner: { position: 'absolute', top: 0, left: 0 },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, height: 48, justifyContent: 'center', gap: 3, marginLeft: 14, marginRight: 8 },
  tags: { flexDirection: 'row', gap: 3 },
  points: { alignItems: 'flex-end' },
})
