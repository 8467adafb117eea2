import { useNavigation } from '@react-navigation/native'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { GameSource } from '../../Offers/shared/gameSource'
import { useWallPress } from '../../Offers/shared/useWallPress'
import { nudgeSlides, type OfferSlide } from '../nudgeRules'
import { ViewAll } from './ViewAll'

const SLIDES_IN_VIEW = 1.85

export function NudgeCarousel() {
  const navigation = useNavigation()
  const press = useOnePress()
  const openWall = useWallPress('[CashoutMargin]')
  const games = useAppSelector((state) => state.offers.games)
  const { isOfferWallsRemovalExperimentEnabled } = useShowOfferWallsExperiment()
  const { slides, hasMore } = nudgeSlides(games, { withWalls: !isOfferWallsRemovalExperimentEnabled })
  const card = [styles.slide, { width: useWindowDimensions().width / SLIDES_IN_VIEW }]

  function open(slide: OfferSlide) {
    if ('wall' in slide) return openWall(slide.wall)
    const { id: offerId, name: offerName } = slide.game
    const source = GameSource.Cashout
    analytics.trackWithProperties('[CashoutMargin] Native Offer CTA clicked', { offerId, offerName, source })
    navigation.navigate('NativeOfferDetailsPage', { offerId, type: 'games', source })
  }

  function viewAll() {
    analytics.track('[CashoutMargin] View All Native Offers CTA clicked')
    navigation.navigate('NativeOffersListPage', { type: 'games' })
  }

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.slides}
    >
      {slides.map((slide) => (
        <Touchable key={slide.key} activeOpacity={0.7} onPress={press(() => open(slide))} style={card}>
          <View style={styles.points}>
            <CustomText style={styles.figure}>{slide.pts}</CustomText>
            <CustomText style={styles.unit}>PTS</CustomText>
          </View>
          <View style={styles.words}>
            <CustomText numberOfLines={1} style={styles.title}>
              {slide.title}
            </CustomText>
            <CustomText numberOfLines={1} style={styles.subtitle}>
              {slide.subtitle}
            </CustomText>
          </View>
        </Touchable>
      ))}
      {hasMore && <ViewAll onPress={press(viewAll)} style={card} />}
    </ScrollView>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  // It reaches over the page's margins to both edges of the window.
  strip: { marginHorizontal: -SPACER_4 },
  slides: { paddingHorizontal: SPACER_4, gap: SPACER_2 },
  slide: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    paddingHorizontal: SPACER_3,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  points: { minWidth: 40, alignItems: 'center' },
  figure: { ...theme.textStyles.HEADING_SM, lineHeight: 24, color: theme.colors.TEXT_BRAND },
  unit: { ...theme.textStyles.BODY_XS_STRONG, color: theme.colors.TEXT_BRAND },
  words: { flex: 1 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
