import { useNavigation } from '@react-navigation/native'
import { useEffect, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { PurpleText } from '../../components/text/PurpleText'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { getInsuranceOffers } from '../../store/autoInsurance/autoInsuranceOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { SupportedProviders } from '../Savings/shared/PartnerNames'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { InsurancePicture } from './components/InsurancePicture'
import { useOpenInsuranceOffer } from './useOpenInsuranceOffer'

const INSURERS = ['Allstate', 'GEICO', 'Progressive', 'State Farm', 'USAA']

/** The introduction. It has no route of its own: `InsuranceSavingsHome` renders it. */
export function InsuranceSavingsStart({
  buttonText = 'Continue',
  children,
}: {
  buttonText?: string
  children?: ReactNode
}) {
  const navigation = useNavigation()
  const press = useOnePress()

  function close() {
    analytics.track('Close Insurance Start')
    navigation.goBack()
  }

  function start() {
    analytics.trackWithProperties('[Trellis] InsuranceSavingsStart CTA Click', { bonus: 0 })
    navigation.navigate('InsuranceSavingsHowItWorks')
  }

  return (
    <Page
      fade={300}
      header={<TitleBar onClose={close} />}
      contentStyle={savingsStyles.content}
      footer={<FormButton isPrimary title={buttonText} onPress={press(start)} />}
    >
      <PageIntro
        picture={<InsurancePicture width={220} />}
        title="Save on Your Auto Insurance"
        text={
          <CustomText>
            Link your auto insurance, and find up to <PurpleText>$84/mo</PurpleText> in average savings
          </CustomText>
        }
        hasDivider={false}
      />
      <SupportedProviders title="100+ PROVIDERS SUPPORTED" names={INSURERS} />
      {children}
    </Page>
  )
}

/** The introduction with the insurers' ads, on the route "InsuranceSavingsStart". Only the server links to it. */
export function InsuranceSavingsStartOld() {
  const { data: offers = [] } = useLoad(getInsuranceOffers, { refetch: 'never' })
  const openOffer = useOpenInsuranceOffer()
  useEffect(() => analytics.track('Open Insurance Start'), [])

  if (offers.length === 0) return <InsuranceSavingsStart />
  return (
    <InsuranceSavingsStart buttonText="Link Another Account">
      <View style={[savingsStyles.list, styles.offers]}>
        <CustomText role="heading" style={[savingsStyles.overline, savingsStyles.purple]}>
          YOUR INSURANCE OFFERS
        </CustomText>
        {offers.map(
          ({ adContent: ad }, index) =>
            ad && (
              <Touchable
                key={index}
                style={[savingsStyles.card, savingsStyles.row]}
                onPress={() => openOffer(ad.clickUrl)}
              >
                <CustomText style={[savingsStyles.title, savingsStyles.main]}>{ad.advertiserName}</CustomText>
                <CustomText style={savingsStyles.accent}>View</CustomText>
              </Touchable>
            ),
        )}
      </View>
    </InsuranceSavingsStart>
  )
}

const styles = StyleSheet.create({ offers: { marginTop: semanticSpacing.SPACER_6 } })
