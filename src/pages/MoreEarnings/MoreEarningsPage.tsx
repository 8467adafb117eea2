import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { Refresh } from '../../components/feedback/Refresh'
import { Page } from '../../components/layout/Page'
import { Section } from '../../components/layout/Section'
import { Picture } from '../../components/pictures/Picture'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { SECOND } from '../../utils/time'
import { BankFeeSection } from '../BankFees/shared/BankFeeSection'
import { ChallengesSection } from '../Challenges/shared/ChallengesSection'
import { DataLinkChecklistTaskItem } from '../Challenges/shared/DataLinkChecklistTaskItem'
import { useDataLinkChecklist, useFreshChecklist } from '../Challenges/shared/useDataLinkChecklist'
import { OffersSection } from '../Offers/shared/OffersSection'
import { ReceiptSection } from '../Receipts/shared/ReceiptSection'
import { PersonalizationSection } from '../Savings/shared/PersonalizationSection'
import { SurveysSection } from '../Surveys/shared/SurveysSection'
import { OldMoreEarningsList } from './shared/OldMoreEarningsList'

/** One group of Home's sections on a page of its own. */
export function MoreEarningsPage() {
  const navigation = useNavigation()
  const press = useOnePress()
  const isChallenges = useParams<'MoreEarnings'>().challengesOrMoreEarnings === 'challenges'

  // The sections refetch their own data; pull to refresh only shows the indicator.
  const [isRefreshing, setIsRefreshing] = useState(false)
  useEffect(() => {
    if (!isRefreshing) return
    const timer = setTimeout(setIsRefreshing, SECOND, false)
    return () => clearTimeout(timer)
  }, [isRefreshing])

  const header = (
    <View style={styles.header}>
      <Picture name="coin" size={30} />
      <CustomText role="heading" style={styles.title}>
        {isChallenges ? 'Challenges' : 'More Earnings'}
      </CustomText>
      <CloseButton onPress={press(() => navigation.goBack())} />
    </View>
  )
  return (
    <Page
      header={header}
      refreshControl={<Refresh refreshing={isRefreshing} onRefresh={() => setIsRefreshing(true)} />}
      contentStyle={styles.content}
    >
      {isChallenges ? <Challenges /> : <MoreEarnings />}
    </Page>
  )
}

function Challenges() {
  useFreshChecklist()
  const showDataLinkChecklistExperience = useDataLinkChecklist('showDataLinkChecklistExperience')
  return (
    <>
      <Section title="Recommended" hideWhenEmpty>
        <ChallengesSection hideTitle hideDataLinkChecklist />
      </Section>
      <Section title="Accounts" hideWhenEmpty>
        <ReceiptSection hideTitle showAllLinkedRetailers />
      </Section>
      {showDataLinkChecklistExperience && (
        <Section title="Levels">
          <DataLinkChecklistTaskItem />
        </Section>
      )}
    </>
  )
}

function MoreEarnings() {
  return (
    <>
      <Section title="Paid Offers" hideWhenEmpty>
        <OffersSection />
      </Section>
      <Section title="Surveys" hideWhenEmpty>
        <SurveysSection />
      </Section>
      <Section title="Bank Fees" hideWhenEmpty>
        <BankFeeSection />
      </Section>
      <Section title="Personalization" hideWhenEmpty>
        <PersonalizationSection />
      </Section>
      <OldMoreEarningsList />
    </>
  )
}

const { SPACER_2, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  header: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_2,
    paddingLeft: SPACER_5,
    paddingRight: 10,
  },
  title: { ...theme.textStyles.HEADING_SM, flex: 1, color: theme.ZUVI_BLACK },
  content: { padding: SPACER_4 },
})
