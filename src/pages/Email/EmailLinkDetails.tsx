import { useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import brokenInbox from '../../assets/EmailLinking/GmailwErrorBadge.png'
import workingInbox from '../../assets/EmailLinking/GmailwSuccessBadge.png'
import { FormButton } from '../../components/buttons/FormButton'
import { IconButton } from '../../components/buttons/IconButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WeekList } from '../../components/lists/WeekList'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { PageIntro } from '../../components/text/PageIntro'
import { useParams } from '../../hooks/navigation'
import { usePaging } from '../../hooks/usePaging'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { awaitRead } from '../../store/awaitRead'
import { getEmailJobsByLink } from '../../store/emailAccounts/emailAccountsOperations'
import { isInboxInError } from '../../store/emailAccounts/emailAccountsRules'
import { useAmount, useAppDispatch } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { rewardedWeeks } from '../../utils/calendarWeeks'
import { weeklyText } from '../../utils/points'
import { FIX_CLICKED } from '../Connections/shared/repairs'

/** One inbox: its state, the weeks it was paid for, and the ways to repair or remove it. */
export function EmailLinkDetails() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useTrackedPress()
  const { account } = useParams<'EmailLinkDetails'>()
  const { id, email } = account
  const hasError = isInboxInError(account)
  const weekly = useAmount('email_sync')
  const paging = usePaging(
    useCallback((page, kind) => dispatch(awaitRead(getEmailJobsByLink, { id, page }, kind)), [dispatch, id]),
    'last',
  )

  const back = press('[EmailLinking] EmailLinkDetails Back Click', () => navigation.goBack(), { email })
  const remove = press(
    '[EmailLinking] Delete Link Click',
    () => navigation.navigate('EmailLinkDeleteAccount', { account }),
    { email },
  )
  const relink = press(FIX_CLICKED, () => navigation.navigate('EmailLinkHowItWorks', { account, isRelinkFlow: true }), {
    source: 'email_account_details',
    error_type: 'email_error',
    email,
  })

  const bin = <IconButton name="trash-outline" label="Unlink inbox" onPress={remove} />

  return (
    <Page header={<TitleBar onBack={back} right={bin} />} edges={['top']} scroll={false} contentStyle={styles.content}>
      <View style={styles.top}>
        <PageIntro
          picture={<Picture source={hasError ? brokenInbox : workingInbox} size={80} />}
          title={email}
          text={<MarkedText text={`Open the Zuvi app weekly to automatically earn [${weeklyText(weekly)}]`} />}
        />
        {hasError && (
          <View style={styles.relink}>
            <FormButton isPrimary icon="mail" title="Relink Email" onPress={relink} />
          </View>
        )}
      </View>
      <WeekList source="inbox" weeks={rewardedWeeks(paging.rows)} paging={paging} points={weekly} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: 0 },
  top: { paddingHorizontal: semanticSpacing.SPACER_5 },
  relink: { marginBottom: semanticSpacing.SPACER_4 },
})
