import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { LoadView } from '../../components/feedback/LoadView'
import { Refresh } from '../../components/feedback/Refresh'
import { Icon } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { usePullToRefresh } from '../../hooks/usePullToRefresh'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import { MAX_CHATGPT_ACCOUNTS } from '../../store/chatGPT/chatGPTRules'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { ChatGPTAccountListItem } from './components/ChatGPTAccountListItem'

function subtitleFor(accountCount: number) {
  if (accountCount === 0) return 'Connect your ChatGPT account to sync conversations and earn rewards.'
  if (accountCount >= MAX_CHATGPT_ACCOUNTS) return 'You have linked the maximum number of accounts. 🎉'
  return `Sync your conversations and earn rewards (up to ${MAX_CHATGPT_ACCOUNTS} accounts).`
}

export function ChatGPTAccountList() {
  const navigation = useNavigation()
  const { linked, isLinking } = useAppSelector((state) => state.chatGPT)
  const accountCount = linked.length

  useEffect(() => {
    analytics.track('[ChatGPT] Account List Viewed')
  }, [])
  const load = useLoad(getLinkedChatGPTAccounts, { refetch: 'never' })
  const isKnown = load.hasLoaded || accountCount > 0

  const pull = usePullToRefresh(() => {
    analytics.track('[ChatGPT] Account List Refreshed')
    return load.retry()
  })

  const back = useOnePress()(() => navigation.goBack())
  const handleLinkAccount = useTrackedPress()(
    '[ChatGPT] Link Account CTA Click',
    () => navigation.navigate('ChatGPT', { screen: 'ChatGPTLinkHowItWorks' }),
    { accountCount },
  )

  return (
    <Page
      header={<TitleBar title="ChatGPT" onBack={back} />}
      refreshControl={<Refresh {...pull} />}
      contentStyle={styles.content}
    >
      <CustomText role="heading" style={styles.title}>
        ChatGPT Accounts
      </CustomText>
      {isKnown && <CustomText style={styles.text}>{subtitleFor(accountCount)}</CustomText>}
      {accountCount === 0 && (
        <LoadView load={load} what="your ChatGPT accounts">
          <NoAccounts />
        </LoadView>
      )}
      {linked.map((account) => (
        <ChatGPTAccountListItem key={account.id} account={account} />
      ))}
      {isKnown && accountCount < MAX_CHATGPT_ACCOUNTS && (
        <View style={isLinking && styles.dimmed}>
          <FormButton
            isPrimary
            icon="chatbubble-outline"
            trailingIcon={isLinking ? 'hourglass-outline' : undefined}
            title={accountCount === 0 ? 'Link ChatGPT Account' : 'Link Another ChatGPT Account'}
            disabled={isLinking}
            onPress={handleLinkAccount}
          />
        </View>
      )}
      {accountCount > 0 && (
        <View style={styles.info}>
          <Icon name="information-circle-outline" size={20} color={theme.colors.ICON_BRAND} />
          <CustomText style={styles.infoText}>
            Your ChatGPT conversations are synced securely. You can unlink accounts at any time.
          </CustomText>
        </View>
      )}
    </Page>
  )
}

function NoAccounts() {
  return (
    <View style={styles.empty}>
      <View style={styles.emptyCircle}>
        <Icon name="chatbubbles-outline" size={48} color={theme.colors.ICON_SECONDARY} />
      </View>
      <CustomText style={styles.emptyTitle}>No ChatGPT Accounts</CustomText>
      <CustomText style={[styles.text, styles.centred]}>
        Connect your ChatGPT account to start syncing conversations and earning rewards.
      </CustomText>
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  content: { gap: SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
  centred: { maxWidth: 280, textAlign: 'center' },
  dimmed: { opacity: 0.6 },
  empty: { alignItems: 'center', gap: SPACER_2, paddingVertical: SPACER_6 },
  emptyCircle: {
    width: 104,
    height: 104,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 52,
    backgroundColor: theme.colors.BG_SUBTLE,
  },
  emptyTitle: { ...theme.textStyles.HEADING_SM, marginTop: SPACER_2, color: theme.colors.TEXT_PRIMARY },
  info: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    padding: SPACER_4,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.PURPLE_100,
  },
  infoText: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
