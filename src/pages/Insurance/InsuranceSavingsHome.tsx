import { StackActions } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Spinner } from '../../components/feedback/Spinner'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { InsurancePicture } from './components/InsurancePicture'
import { PolicyCard, UnlockCard } from './components/PolicyCards'
import { QuoteList } from './components/QuoteList'
import { useAutoInsuranceOffers, useAutoInsurancePolicies, useFreshQuotes } from './insuranceHooks'
import { InsuranceSavingsStart } from './InsuranceSavingsStart'
import { useAutoInsuranceAccounts } from './shared/useAutoInsuranceAccounts'

/** The user's policy and cheaper quotes, or the introduction while there is no policy to show. */
export function InsuranceSavingsHome() {
  const stack = useStack()
  const press = useOnePress()
  const { latestAutoInsuranceAccount: account } = useAutoInsuranceAccounts()
  const { isPoliciesLoading, isPoliciesError } = useAutoInsurancePolicies()
  const { isOffersLoading } = useAutoInsuranceOffers()
  const { secondsText, stopTimer, fetchQuotes } = useFreshQuotes()

  if (!account || (account.isLinked && isPoliciesError)) return <InsuranceSavingsStart />

  const close = press(() => {
    stopTimer()
    analytics.track('Close Insurance Home')
    stack.getParent()?.dispatch(StackActions.popToTop())
  })
  const link = press((event: string) => {
    stopTimer()
    analytics.track(event)
    stack.navigate('InsuranceSavingsHowItWorks')
  })

  return (
    <Page
      fade={isOffersLoading ? 200 : 0}
      header={<TitleBar left={<InsurancePicture width={68} />} title="Save on Auto Insurance" onClose={close} />}
      contentStyle={styles.content}
    >
      {account.isLinked && isPoliciesLoading ? (
        <Spinner size={24} color={theme.ZUVI_BLUSH} style={styles.spinner} />
      ) : (
        <>
          {account.isLinked ? (
            <PolicyCard onLink={() => link('[Trellis] InsuranceSavingsHome Link Different Policy Click')} />
          ) : (
            <UnlockCard onLink={() => link('[Trellis] InsuranceSavingsHome Link Existing Policy CTA Click')} />
          )}
          <View style={sharedStyles.sectionDivider} />
          <QuoteList secondsText={secondsText} onRetry={fetchQuotes} />
        </>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  // The picture in the title bar stands on the card's edge.
  content: { paddingTop: 0, gap: semanticSpacing.SPACER_5 },
  spinner: { flex: 1 },
})
