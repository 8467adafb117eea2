import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import cardIcon from '../../assets/CardLink/cardIcon.png'
import { FormButton } from '../../components/buttons/FormButton'
import { LoadView } from '../../components/feedback/LoadView'
import { LinkIntroduction } from '../../components/layout/LinkIntroduction'
import { Page } from '../../components/layout/Page'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { TitleBar } from '../../components/layout/TitleBar'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { Plaid } from '../../native/Plaid'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { arePointsKnown } from '../../store/pointsSystem/pointsSystemRules'
import { amountText } from '../../utils/points'
import { SECOND } from '../../utils/time'
import { LinkFooter } from './components/LinkFooter'
import { useFirstCardLink } from './useFirstCardLink'

const FETCHING_MS = 5 * SECOND
const DEFAULT_POINTS_PER_PURCHASE = 50
const CLOSE_EVENT = '[SkippablePlaidLink] Close in-app bank link screen'

/** Links the first card of a user who has finished onboarding, and claims its bonus. */
export function FirstBankLinkInterstitial() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const { load, isReady, link, cardsLoad, isInitiating, isSaving, hasCard, showsBonus, bonus, openBonusText } =
    useFirstCardLink('FirstBankLinkInterstitial', dismissPlaid)
  const perPurchase = useAppSelector(
    (state) =>
      arePointsKnown(state) &&
      (state.pointsSystem.pointsSystemMap.linked_account_transaction?.['$100+'] || DEFAULT_POINTS_PER_PURCHASE),
  )
  const [isFetching, setFetching] = useState(false)

  useEffect(() => {
    if (!isFetching) return
    const timer = setTimeout(() => {
      setFetching(false)
      void dispatch(getLinkedAccounts())
      navigation.navigate('TaskList')
    }, FETCHING_MS)
    return () => clearTimeout(timer)
  }, [isFetching, dispatch, navigation])

  const goToTaskList = () => setFetching(true)

  function close() {
    analytics.track(CLOSE_EVENT)
    navigation.goBack()
  }

  if (isInitiating) return <WaitingPage title="Securely initiating connection..." />
  if (isFetching) return <WaitingPage title="Fetching Purchases..." />
  if (hasCard) {
    const linkAnother = (
      <FormButton isPrimary title="Link another card 🤑" disabled={!isReady} loading={isSaving} onPress={link} />
    )
    return (
      <SuccessPage
        message={
          showsBonus && (
            <MarkedText
              text={
                openBonusText ||
                `Here's [${amountText(bonus, 'point bonus', 'a bonus')}] for completing signup and for linking your card`
              }
            />
          )
        }
        footer={
          <>
            <LoadView load={load} what="card linking" placeholder={linkAnother}>
              {linkAnother}
            </LoadView>
            <FormButton title="Close" onPress={goToTaskList} />
          </>
        }
      />
    )
  }
  // The bonus is for somebody's very first card.
  if (cardsLoad) {
    return (
      <Page header={<TitleBar onClose={close} />}>
        <LoadView load={cardsLoad} what="your cards" style={styles.loading} />
      </Page>
    )
  }
  return (
    <LinkIntroduction
      closeEvent={CLOSE_EVENT}
      picture={<Picture source={cardIcon} size={80} />}
      title="Earn Automatic Rewards on Every Purchase"
      description="Earn pts for every purchase on your linked cards"
      benefits={[
        `Get [${amountText(bonus, 'bonus pts', 'bonus pts')}] for linking your cards`,
        `Earn [${perPurchase ? `up to ${perPurchase} pts` : 'points'}] on every purchase going forward`,
        'Find [$100+] in savings on bills and fees',
      ]}
      footer={<LinkFooter note="256-bit SSL encryption" load={load} isSaving={isSaving} onPress={link} />}
    />
  )
}

const styles = StyleSheet.create({ loading: { flex: 1 } })

const dismissPlaid = () => void guarded('dismissLink', () => Plaid.dismissLink())
