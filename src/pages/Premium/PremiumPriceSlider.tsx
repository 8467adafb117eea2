import { useState } from 'react'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { PremiumBadge } from './components/Badge'
import { PremiumButton } from './components/PremiumButton'
import { PricePicker } from './components/PricePicker'
import { USUAL_PRICE } from './premiumRules'
import { premiumStyles } from './premiumStyles'
import { usePremium } from './usePremium'

export function PremiumPriceSlider() {
  const dispatch = useAppDispatch()
  const { press, isOnboarding, offer, track, goForward, backWith } = usePremium()
  const [price, setPrice] = useState(USUAL_PRICE)

  function confirm() {
    dispatch(updateOnboardingData({ premiumPrice: price }))
    track('PremiumPriceSlider Page CTA Clicked', { isOnboarding, price })
    return goForward()
  }

  return (
    <Page
      header={<TitleBar title={<PremiumBadge />} onBack={backWith('PremiumPriceSlider Back clicked')} />}
      contentStyle={premiumStyles.content}
      footer={<PremiumButton title="Continue" isPlain={offer.introPageBGWhiteOverride} onPress={press(confirm)} />}
    >
      <CustomText role="heading" style={premiumStyles.title}>
        We're In This Together.
      </CustomText>
      <CustomText style={premiumStyles.subtitle}>
        We trust that if we bring you value, you'll support us fairly. It might sound crazy, but we think you should pay
        what you think is fair.
      </CustomText>
      <PricePicker price={price} onChange={setPrice} />
      <CustomText style={premiumStyles.note}>*No commitment, cancel anytime.</CustomText>
    </Page>
  )
}
