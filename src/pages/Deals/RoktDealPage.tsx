import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { CardGradient } from '../../components/cards/CardGradient'
import { Icon } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { ConfettiBackground } from '../../components/pictures/ConfettiBackground'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useAfter } from '../../hooks/useAfter'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { RisingGift, SLIDE_MS, UNWRAP_MS, WobblingGift } from './components/GiftAnimations'
import { NOTICE_AFTER, PlacementArea } from './components/PlacementArea'
import { detailsOf } from './shared/dealParams'
import { useRoktPlacement } from './useRoktPlacement'

const NOTICE = { title: 'No more offers!', text: 'Check back next week for more.' }

/** The weekly surprise: a gift is unwrapped, then the partner's offers show below it. */
export function RoktDealPage() {
  const { hasClickedOnDeal, ...deal } = useParams<'Rokt'>()
  const navigation = useNavigation()
  const goBack = useOnePress()(() => navigation.goBack())
  const isUnwrapped = useAfter(UNWRAP_MS)
  const hasRisen = useAfter(SLIDE_MS, isUnwrapped)
  const showsNotice = useAfter(NOTICE_AFTER, hasRisen)
  const view = useRoktPlacement('RoktSurpriseDealExperience', detailsOf(deal), hasRisen && !hasClickedOnDeal)

  const backdrop = (
    <CardGradient style={StyleSheet.absoluteFill}>
      {isUnwrapped && (
        <View style={[StyleSheet.absoluteFill, styles.confetti]}>
          <ConfettiBackground />
        </View>
      )}
    </CardGradient>
  )

  if (!isUnwrapped) {
    return (
      <Page backdrop={backdrop} header={<TitleBar onClose={goBack} />} scroll={false} contentStyle={styles.loading}>
        <CustomText role="heading" style={styles.loadingText}>
          Loading your offers....
        </CustomText>
        <WobblingGift />
      </Page>
    )
  }

  const header = (
    <Touchable onPress={goBack} style={styles.return}>
      <Icon name="arrow-back" />
      <CustomText style={styles.returnText}>Return Home</CustomText>
    </Touchable>
  )
  return (
    <Page backdrop={backdrop} header={header} scroll={false} contentStyle={styles.offers}>
      <RisingGift />
      <PlacementArea ref={view} notice={showsNotice ? NOTICE : undefined} />
    </Page>
  )
}

const { SPACER_2, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  confetti: { opacity: 0.5 },
  loading: { alignItems: 'center', justifyContent: 'center', gap: SPACER_6, paddingBottom: 130, overflow: 'hidden' },
  loadingText: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  offers: { paddingVertical: 0, gap: SPACER_5, overflow: 'hidden' },
  return: {
    alignSelf: 'flex-start',
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_2,
    paddingHorizontal: SPACER_5,
  },
  returnText: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
})
