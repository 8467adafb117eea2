import { memo } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import type { LaunchSlide } from '../launchSlides'

const LARGEST_SCENE = 340
/** The rings round the scene's disc, as shares of the scene's width. */
const RINGS = [1.06, 0.93]

export const Slide = memo(function Slide({ heading, text, main, companions }: LaunchSlide) {
  const { width, height } = useWindowDimensions()
  const sceneWidth = Math.min(LARGEST_SCENE, width * 0.85, height * 0.41)
  return (
    <View style={styles.slide}>
      <CustomText role="heading" style={styles.heading}>
        {heading}
      </CustomText>
      <CustomText style={styles.text}>{text}</CustomText>
      <View style={styles.stage}>
        {RINGS.map((share) => (
          <View key={share} style={[styles.ring, { width: sceneWidth * share, height: sceneWidth * share }]} />
        ))}
        <Scene main={main} companions={companions} width={sceneWidth} />
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  slide: { flex: 1, alignItems: 'center', gap: semanticSpacing.SPACER_3, paddingTop: '4%' },
  heading: {
    ...theme.textStyles.HEADING_LG,
    fontSize: 36,
    lineHeight: 40,
    letterSpacing: -0.8,
    maxWidth: 300,
    color: theme.ZUVI_DARK_PURPLE,
    textAlign: 'center',
  },
  text: { ...theme.textStyles.BODY_LG, maxWidth: 290, color: theme.colors.GRAY_700, textAlign: 'center' },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', borderRadius: LARGEST_SCENE, backgroundColor: `${theme.ZUVI_PURPLE}0A` },
})
