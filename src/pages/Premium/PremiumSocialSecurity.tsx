import { useState } from 'react'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { EncryptionNote } from '../../components/text/EncryptionNote'
import { useParams } from '../../hooks/navigation'
import { PremiumButton } from './components/PremiumButton'
import { PrivateField } from './components/PrivateField'
import { pageAfterIdentity } from './premiumRules'
import { premiumStyles } from './premiumStyles'
import { usePremium } from './usePremium'

const MASK = '999-99-9999'

export function PremiumSocialSecurity() {
  const { stack, press, isOnboarding, offer, track, backWith } = usePremium()
  const { price, period, savings } = useParams<'PremiumSocialSecurity'>()
  // The number must never leave this component: not in events, route parameters, the store or requests.
  const [number, setNumber] = useState('')

  function verify() {
    track('SocialSecurity Page CTA Clicked', { isOnboarding })
    const next = pageAfterIdentity(offer)
    if (next === 'PremiumFinish') stack.navigate(next)
    else stack.navigate(next, { price, period, savings })
  }

  return (
    <Page
      header={<TitleBar onBack={backWith('SocialSecurity Page Back clicked')} />}
      contentStyle={premiumStyles.content}
      footer={
        <>
          <EncryptionNote />
          <PremiumButton title="Verify" disabled={number.length < MASK.length} onPress={press(verify)} />
        </>
      }
    >
      <CustomText role="heading" style={premiumStyles.title}>
        Verify Your Identity
      </CustomText>
      <CustomText style={premiumStyles.subtitle}>
        This is not a credit check, we are required to check your identity to boost your credit.
      </CustomText>
      <PrivateField
        label="Social Security Number"
        mask={MASK}
        placeholder="000-00-0000"
        value={number}
        onChangeText={setNumber}
      />
    </Page>
  )
}
