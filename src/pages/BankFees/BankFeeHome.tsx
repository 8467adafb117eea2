import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../analytics/analytics'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { PageIntro } from '../../components/text/PageIntro'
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
        text="Find and refund overdraft fees, late fees, and more."
      />
      <BankCards />
    </Page>
  )
}
