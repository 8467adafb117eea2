import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import type { RecentBill } from '../../api/records/bills'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { Group } from '../../components/layout/Group'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { PurpleText } from '../../components/text/PurpleText'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { getRecentBills } from '../../store/feature/featureOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { billTexts } from './billRules'
import { SupportedProviders } from './shared/PartnerNames'
import { savingsStyles } from './shared/savingsStyles'

const PROVIDERS = ['AT&T', 'Verizon', 'Xfinity', 'Spectrum', 'Cox', 'DirecTV']

export function BillNegotiation() {
  const navigation = useNavigation()
  const press = useOnePress()
  const { data: bills = [] } = useLoad(getRecentBills, { refetch: 'never' })
  useEffect(() => analytics.track('Open Bill Negotiation Start'), [])

  function close() {
    analytics.track('Close Bill Negotiation Start')
    navigation.goBack()
  }

  return (
    <Page
      fade={300}
      header={<TitleBar onClose={close} />}
      contentStyle={savingsStyles.content}
      footer={
        <FormButton
          isPrimary
          title="Continue"
          onPress={press(() => navigation.navigate('BillNegotiationHowItWorks'))}
        />
      }
    >
      <PageIntro
        picture={<IconTile name="receipt-outline" />}
        title="Save on Your Bills"
        text={
          <CustomText>
            Save an average of <PurpleText>$200</PurpleText> per eligible bill in Phone, TV and Insurance
          </CustomText>
        }
        hasDivider={false}
      />
      <SupportedProviders title="200+ PROVIDERS SUPPORTED" names={PROVIDERS} />
      {bills.length > 0 && (
        <View style={[savingsStyles.list, styles.bills]}>
          <CustomText role="heading" style={savingsStyles.overline}>
            YOUR POTENTIAL BILLS
          </CustomText>
          {bills.map((bill) => (
            <BillCard key={bill.id} bill={bill} />
          ))}
        </View>
      )}
    </Page>
  )
}

function BillCard({ bill }: { bill: RecentBill }) {
  const { name, charge, saving } = billTexts(bill)
  return (
    <Group aria-label={name} style={[savingsStyles.card, savingsStyles.row]}>
      <View style={savingsStyles.main}>
        <CustomText numberOfLines={1} style={savingsStyles.title}>
          {name}
        </CustomText>
        <CustomText numberOfLines={1} style={savingsStyles.detail}>
          {charge}
        </CustomText>
      </View>
      <View style={styles.saving}>
        <CustomText style={[theme.textStyles.BODY_XS_STRONG, savingsStyles.purple]}>ESTIMATED SAVINGS</CustomText>
        <CustomText style={[savingsStyles.title, savingsStyles.purple]}>{saving}</CustomText>
      </View>
    </Group>
  )
}

const styles = StyleSheet.create({ bills: { marginTop: semanticSpacing.SPACER_6 }, saving: { alignItems: 'flex-end' } })
