import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { SmallPrintLink } from '../../components/text/SmallPrint'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'
import { PartnerName } from '../Savings/shared/PartnerNames'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { Steps } from '../Savings/shared/Steps'
import { CreditMeter } from './components/CreditMeter'
import { disclosureAddress } from './creditRules'

const STEPS = [
  { emoji: '💰', text: 'Enroll in Experian® for free', note: 'Note: must enroll using link below' },
  { emoji: '💸', text: 'Earn 1,000 Zuvi points**', note: 'Note: must be new, first-time Experian® user.' },
  { emoji: '🚀', text: 'Boost your FICO® Score instantly with Experian Boost®' },
]

export function CreditBoostHowItWorks() {
  const navigation = useNavigation()
  const press = useOnePress()
  // Separate from `press`, so that the page can be left if the browser never answers.
  const pressLink = useOnePress()
  const learnMore = pressLink(() => openPartnerPage(disclosureAddress(), { dismissButtonStyle: 'close' }))

  return (
    <Page
      header={<TitleBar onClose={() => navigation.goBack()} />}
      contentStyle={savingsStyles.content}
      footer={
        <>
          <PartnerName name="Experian®" />
          <FormButton isPrimary title="Get Started" onPress={press(() => navigation.navigate('CreditBoostUserInfo'))} />
        </>
      }
    >
      <PageIntro
        picture={<CreditMeter width={160} />}
        title={'Boost Your FICO® Score*\ninstantly'}
        hasDivider={false}
      />
      <Steps steps={STEPS} />
      <View style={styles.disclaimers}>
        <CustomText role="heading" style={savingsStyles.overline}>
          Disclaimers
        </CustomText>
        <CustomText style={savingsStyles.detail}>
          Results will vary. Not all payments are boost-eligible. Some users may not receive an improved score or
          approval odds. Not all lenders use Experian® credit files, and not all lenders use scores impacted by Experian
          Boost®.
        </CustomText>
        <CustomText style={savingsStyles.detail}>
          * Credit score calculated based on FICO® Score 8 model. Your lender or insurer may use a different FICO® Score
          than FICO® Score 8, or another type of credit score altogether.{' '}
          <SmallPrintLink title="Learn More." onPress={learnMore} />
        </CustomText>
        <CustomText style={savingsStyles.detail}>
          ** It will take up to 30 days for points to show in your Zuvi account.
        </CustomText>
      </View>
    </Page>
  )
}

const { SPACER_2, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({ disclaimers: { marginTop: SPACER_6, gap: SPACER_2 } })
