import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Carousel, type CarouselHandle } from '../../components/layout/Carousel'
import { Page } from '../../components/layout/Page'
import { PageDots } from '../../components/layout/PageDots'
import { useCatchSecondTap } from '../../components/layout/SecondTapGuard'
import { TitleBar } from '../../components/layout/TitleBar'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { Backdrop } from './components/Backdrop'
import { PremiumBadge } from './components/Badge'
import { FeatureSlide } from './components/FeatureSlide'
import { OfferContent } from './components/OfferContent'
import { PremiumButton } from './components/PremiumButton'
import { pageAfterFeatures } from './premiumRules'
import { usePremium } from './usePremium'

export function PremiumHowItWorks() {
  const { stack, press, isOnboarding, offer, track, backWith, goOn } = usePremium()
  const hasPaymentPage = useAppSelector((state) => state.onboarding.userData.showPremiumPaymentPage)
  const { width } = useWindowDimensions()
  const [height, setHeight] = useState(0)
  const [index, setIndex] = useState(0)
  const carousel = useRef<CarouselHandle>(null)
  const catchSecondTap = useCatchSecondTap()
  const { features } = offer
  const featurePage = features.at(index)?.body

  function next() {
    if (index < features.length - 1) {
      track('HowItWorks Page Next Clicked', { featurePage, isLastPage: false })
      setIndex(index + 1)
      catchSecondTap()
      return carousel.current?.next()
    }
    track('HowItWorks Page Next Clicked', { isOnboarding, featurePage, isLastPage: true })
    const calledFor = pageAfterFeatures(offer)
    if (calledFor) stack.navigate(calledFor)
    else goOn(hasPaymentPage ? 'PremiumPayment' : 'PremiumFinish')
  }

  return (
    <Page
      backdrop={<Backdrop isLight />}
      header={<TitleBar title={<PremiumBadge />} onBack={backWith('HowItWorks Back clicked', { featurePage })} />}
      scroll={false}
      contentStyle={styles.content}
      footer={<PremiumButton title="Next" isPlain={offer.introPageBGWhiteOverride} onPress={() => press(next)()} />}
    >
      {/* A covered page measures zero in a browser. */}
      <View style={styles.slides} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}>
        <OfferContent>
          {features.length > 0 && (
            <Carousel
              ref={carousel}
              data={features}
              renderItem={(feature) => <FeatureSlide {...feature} />}
              width={width}
              height={height}
              onSnapToItem={setIndex}
            />
          )}
        </OfferContent>
      </View>
      <PageDots count={features.length} index={index} />
    </Page>
  )
}

const { SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingHorizontal: 0, paddingTop: 0, paddingBottom: SPACER_4, gap: SPACER_4 },
  slides: { flex: 1, overflow: 'hidden' },
})
