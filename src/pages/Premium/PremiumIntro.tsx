import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { Spinner } from '../../components/feedback/Spinner'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { closeFlow } from '../../hooks/navigation'
import { useLightStatusBar } from '../../hooks/useLightStatusBar'
import { useAppDispatch } from '../../store/hooks'
import { completeOnboarding } from '../../store/onboarding/completeOnboarding'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Backdrop } from './components/Backdrop'
import { BenefitsCard } from './components/BenefitsCard'
import { OfferContent } from './components/OfferContent'
import { OfferIcon } from './components/OfferIcon'
import { PremiumButton } from './components/PremiumButton'
import { premiumStyles } from './premiumStyles'
import { usePremium } from './usePremium'

const { colors } = theme
const ON_LIGHT = { strong: colors.TEXT_PRIMARY, soft: colors.TEXT_SECONDARY, faint: colors.TEXT_TERTIARY }
const ON_DARK = { strong: colors.TEXT_INVERSE, soft: colors.PURPLE_200, faint: colors.PURPLE_400 }

export function PremiumIntro() {
  const dispatch = useAppDispatch()
  const { stack, press, isWorking, isOnboarding, offer, track, goOn } = usePremium()
  const isLight = offer.introPageBGWhiteOverride
  const { strong, soft, faint } = isLight ? ON_LIGHT : ON_DARK

  useLightStatusBar(!isLight)

  function start() {
    track('Intro Page Try for Free Clicked', { isOnboarding })
    goOn('PremiumHowItWorks')
  }

  async function skip() {
    await dispatch(completeOnboarding())
    track('Onboarding Intro Page Skip Clicked', { isOnboarding })
  }

  function close() {
    track('InApp Intro Page Skip Clicked', { isOnboarding })
    closeFlow(stack)
  }

  const skipButton = (
    <Touchable aria-label="Skip" aria-busy={isWorking} onPress={press(skip)} style={styles.skip}>
      {isWorking ? (
        <Spinner color={strong} />
      ) : (
        <CustomText style={[theme.textStyles.BODY_LG_STRONG, { color: strong }]}>Skip</CustomText>
      )}
    </Touchable>
  )

  return (
    <Page
      backdrop={<Backdrop isLight={isLight} />}
      header={isOnboarding ? <TitleBar right={skipButton} /> : <TitleBar color={strong} onClose={close} />}
      contentStyle={styles.content}
      footer={
        <>
          <View style={styles.terms}>
            {!!offer.pricePoint && (
              <CustomText style={[premiumStyles.subtitle, { color: strong }]}>
                {offer.freeTrial ? 'Get 14 days free and then ' : 'Starting at '}
                <CustomText style={premiumStyles.medium}>{offer.pricePoint}</CustomText>
              </CustomText>
            )}
            {!!offer.footer && <CustomText style={[premiumStyles.note, { color: faint }]}>{offer.footer}</CustomText>}
          </View>
          <PremiumButton
            title={offer.freeTrial ? 'Try For Free' : 'Get Started'}
            isPlain={isLight}
            onPress={press(start)}
          />
        </>
      }
    >
      <OfferContent isFirst>
        {!!offer.introPageIcon.icon && <OfferIcon icon={offer.introPageIcon} />}
        <CustomText role="heading" style={[premiumStyles.title, { color: strong }]}>
          {offer.introPageTitle}
        </CustomText>
        <CustomText style={[premiumStyles.subtitle, { color: soft }]}>{offer.introPageSubtitle}</CustomText>
        <BenefitsCard lines={offer.introPageLineItems} isLight={isLight} />
      </OfferContent>
    </Page>
  )
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  content: { justifyContent: 'center', paddingVertical: 0, gap: SPACER_2 },
  skip: { minWidth: 52, padding: 10 },
  terms: { gap: SPACER_1, marginBottom: SPACER_3 },
})
