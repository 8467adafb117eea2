import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Scene } from '../../components/pictures/Scene'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { theme } from '../../theme/theme'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { CurrentOffer } from './components/CurrentOffer'

export function LowFeeBankAffiliates() {
  const navigation = useNavigation()
  return (
    <Page
      background="gradient"
      header={<TitleBar onClose={() => navigation.goBack()} />}
      contentStyle={savingsStyles.content}
    >
      <PageIntro
        picture={<Scene main="pig" companions={['coin', 'coinPurple']} width={200} />}
        title="Sign up for a bank with lower fees"
        text={
          <CustomText style={{ color: theme.DARK_GREY }}>
            {
              "Not a fan of fees? Neither are we. If you're on the market for trying something new, have a look at these alternatives:"
            }
          </CustomText>
        }
        hasDivider={false}
      />
      <View style={savingsStyles.card}>
        <CurrentOffer rowSource="AltBanks" sheetSource="AltFeeBreakdown" />
      </View>
    </Page>
  )
}
