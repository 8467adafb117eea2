import { StyleSheet, View } from 'react-native'
import type { PremiumFeature } from '../../../api/records/premium'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { getAdjustedMetricBasedOnScreenSize } from '../../../theme/screenSize'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { premiumStyles } from '../premiumStyles'

export function FeatureSlide({ body, description, image }: PremiumFeature) {
  return (
    <View style={styles.slide}>
      <View style={styles.words}>
        <CustomText role="heading" style={premiumStyles.title}>
          {body}
        </CustomText>
        <CustomText style={premiumStyles.subtitle}>{description}</CustomText>
      </View>
      <RemoteImage
        uri={getImageUrlForDevice(image)}
        width="100%"
        height={getAdjustedMetricBasedOnScreenSize(276, 350)}
        contentFit="contain"
        style={styles.image}
      />
    </View>
  )
}

const { SPACER_2, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  slide: { flex: 1, paddingTop: SPACER_2, gap: SPACER_6 },
  words: { paddingHorizontal: SPACER_5, gap: SPACER_2 },
  image: { flexShrink: 1, marginVertical: 'auto', backgroundColor: 'transparent' },
})
