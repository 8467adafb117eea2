import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ErrorMessage } from '../../components/feedback/ErrorMessage'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { EmojiDisc } from '../../components/pictures/EmojiDisc'
import { CustomText } from '../../components/text/CustomText'
import { EncryptionNote } from '../../components/text/EncryptionNote'
import { useParams } from '../../hooks/navigation'
import { useAppDispatch } from '../../store/hooks'
import { setCurrentStep } from '../../store/onboarding/onboardingOperations'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { checkCard } from './cardRules'
import { PremiumBadge } from './components/Badge'
import { CardFields } from './components/CardFields'
import { PremiumButton } from './components/PremiumButton'
import { premiumStyles } from './premiumStyles'
import { usePremium } from './usePremium'

// Premium is not on sale, so the form stays empty. Touching it counts as purchase intent.
const FORM = { number: '', name: '', expiry: '', cvc: '' }

export function PremiumPayment() {
  const dispatch = useAppDispatch()
  const { press, isOnboarding, offer, monthlyPrice, track, backWith, goOn } = usePremium()
  const { price = offer.pricePoint, period, savings } = useParams<'PremiumPayment'>()
  const isCredit = offer.paymentType === 'credit'
  const card = checkCard(FORM)

  const startTrial = press(() => {
    track('PremiumPayment Page CTA Clicked', { isOnboarding, price: monthlyPrice })
    // The plan and identity pages open this one without recording a step.
    if (isOnboarding) dispatch(setCurrentStep('PremiumPayment'))
    goOn('PremiumFinish')
  })

  return (
    <Page
      header={<TitleBar title={<PremiumBadge />} onBack={backWith('PremiumPayment Page Back clicked')} />}
      contentStyle={premiumStyles.content}
      footer={
        <>
          <EncryptionNote />
          <PremiumButton
            title="Start Trial for $0.00"
            isPlain={offer.introPageBGWhiteOverride}
            disabled={card !== 'valid'}
            onPress={startTrial}
          />
        </>
      }
    >
      <CustomText role="heading" style={premiumStyles.title}>
        {isCredit ? 'Start Your Subscription' : 'Add Your Debit Card'}
      </CustomText>
      {offer.freeTrial ? (
        <>
          <Term emoji="🌟">
            <CustomText style={sharedStyles.link}>2 weeks free</CustomText>
            {` and then $${monthlyPrice}/mo`}
          </Term>
          <Term emoji="✅">
            <CustomText>Cancel anytime. No contract, no extra charges</CustomText>
          </Term>
        </>
      ) : (
        <>
          {!!savings && !!period && <Term emoji="🌟">{`${savings} in savings over ${period}`}</Term>}
          {!!price && <Term emoji="✅">{`${price}, no hidden fees`}</Term>}
        </>
      )}
      <CardFields form={FORM} isCredit={isCredit} hasError={card === 'wrong'} onTouch={startTrial} />
      {card === 'wrong' && <ErrorMessage errorValue="Invalid card. Please check card details" />}
    </Page>
  )
}

function Term({ emoji, children }: { emoji: string; children: ReactNode }) {
  return (
    <View style={premiumStyles.row}>
      <EmojiDisc emoji={emoji} />
      <CustomText style={styles.term}>{children}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({ term: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY } })
