import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { PageIntro } from '../../components/text/PageIntro'
import { useOnePress } from '../../hooks/useOnePress'
import { PartnerName } from '../Savings/shared/PartnerNames'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { Steps } from '../Savings/shared/Steps'
import { InsurancePicture } from './components/InsurancePicture'

const STEPS = [
  { emoji: '🚗', text: 'Provide your existing insurance details to our partner.' },
  { emoji: '🔎', text: 'Our partner will search for better deals that match your coverage.' },
  { emoji: '💸', text: 'Switch for free and start saving!' },
]

export function InsuranceSavingsHowItWorks() {
  const navigation = useNavigation()
  const press = useOnePress()

  function openWidget() {
    analytics.trackWithProperties('Open Insurance Browser Trellis', { bonus: 0 })
    navigation.navigate('InsuranceSavingsWidget')
  }

  return (
    <Page
      fade={300}
      header={<TitleBar onBack={() => navigation.goBack()} />}
      contentStyle={savingsStyles.content}
      footer={
        <>
          <PartnerName name="Trellis" />
          <FormButton isPrimary title="Continue" onPress={press(openWidget)} />
        </>
      }
    >
      <PageIntro picture={<InsurancePicture width={150} />} title="How It Works" hasDivider={false} />
      <Steps steps={STEPS} />
    </Page>
  )
}
