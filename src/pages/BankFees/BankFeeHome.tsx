import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../analytics/analytics'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { theme } from '../../theme/theme'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { BankCards } from './components/BankCards'

export function BankFeeHome() {
  const navigation = useNavigation()

  function close() {
    analytics.track('Close BankFeeHome page')
    navigation.goBack()
  }

  return (
    <Page header={<TitleBar onClose={close} />} contentStyle={savingsStyles.content}>
      <PageIntro
        picture={<Disc name="bank" />}
        title="Get refunds on bank fees"
        text={
          <CustomText style={theme.textStyles.BODY_MD}>
            {'Find and refund overdraft fees, late fees,\n and more.'}
          </CustomText>
        }
      />
      <BankCards />
    </Page>
  )
}
