import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { BundleOption } from '../../api/records/premium'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { OfferContent } from './components/OfferContent'
import { OfferIcon } from './components/OfferIcon'
import { PlanCard } from './components/PlanCard'
import { PremiumButton } from './components/PremiumButton'
import { pageAfterPlans } from './premiumRules'
import { premiumStyles } from './premiumStyles'
import { usePremium } from './usePremium'

export function PremiumBundleSelection() {
  const { stack, press, isOnboarding, offer, track, backWith } = usePremium()
  const [choice, choose] = useState<BundleOption>()
  const chosen = choice ?? offer.bundleOptions.find((plan) => plan.defaultSelected)

  function select() {
    const { price, period, savings } = chosen ?? {}
    track('BundleSelection Page CTA Clicked', { bundlePrice: price, period, savings, isOnboarding })
    const next = pageAfterPlans(offer)
    if (next === 'PremiumFinish') stack.navigate(next)
    else stack.navigate(next, { price, period, savings })
  }

  return (
    <Page
      header={<TitleBar onBack={backWith('BundleSelection Page Back clicked')} />}
      contentStyle={styles.content}
      footer={<PremiumButton title="Select Plan" onPress={press(select)} />}
    >
      <OfferContent>
        <OfferIcon icon={offer.bundlePageIcon} />
        <CustomText role="heading" style={premiumStyles.title}>
          {offer.bundlePageTitle}
        </CustomText>
        {offer.freeTrial ? (
          <CustomText style={premiumStyles.subtitle}>
            Get <CustomText style={premiumStyles.medium}>14 days free</CustomText> and then pay monthly
          </CustomText>
        ) : (
          <CustomText style={premiumStyles.subtitle}>{offer.bundlePageSubtitle}</CustomText>
        )}
        <View role="radiogroup" style={styles.plans}>
          {offer.bundleOptions.map((plan, index) => (
            <PlanCard key={index} plan={plan} isSelected={plan.price === chosen?.price} onPress={() => choose(plan)} />
          ))}
        </View>
      </OfferContent>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 0, gap: semanticSpacing.SPACER_2 },
  plans: { marginTop: semanticSpacing.SPACER_2, gap: 10 },
})
