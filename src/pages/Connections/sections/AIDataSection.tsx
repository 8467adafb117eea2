import type { ChatGPTAccount } from '../../../api/records/links'
import chatGPTLogo from '../../../assets/ChatGPT/ChatGPT.png'
import { FormButton } from '../../../components/buttons/FormButton'
import { ReadView } from '../../../components/feedback/ReadView'
import { nav } from '../../../hooks/navigation'
import { getLinkedChatGPTAccounts } from '../../../store/chatGPT/chatGPTOperations'
import { MAX_CHATGPT_ACCOUNTS } from '../../../store/chatGPT/chatGPTRules'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { chatGPTReward } from '../rewardTexts'
import { FixSource, trackFix } from '../shared/repairs'
import { LinkableRow } from './LinkableRow'
import { SourceSection } from './SourceSection'

const linkAccount = () => nav.navigate('ChatGPT', { screen: 'ChatGPTLinkHowItWorks' })

export function AIDataSection() {
  const { linked, linkError, isEligibleForFirstTimeLinkingBonus } = useAppSelector((state) => state.chatGPT)
  const incentive = useAmount('chatgpt_linking_incentive') ?? 0
  const weekly = useAmount('chatgpt_weekly')
  const offersBonus = linked.length === 0 && isEligibleForFirstTimeLinkingBonus
  const reward = chatGPTReward(offersBonus ? incentive : 0, weekly)

  return (
    <SourceSection title="AI Data" subtitle={`Earn ${reward} for sharing AI conversation data`}>
      <ReadView read={getLinkedChatGPTAccounts} what="your ChatGPT accounts">
        {linked.map((account) => (
          // A failed link does not say which account it concerned, so it marks them all.
          <AccountRow key={account.id} account={account} isBroken={account.requiresRelink || !!linkError} />
        ))}
        {linked.length === 0 && (
          <LinkableRow title="ChatGPT" icon={chatGPTLogo} offer={reward} hasSmallButton onPress={linkAccount} />
        )}
        {linked.length > 0 && linked.length < MAX_CHATGPT_ACCOUNTS && (
          <FormButton isPrimary title="Link Another ChatGPT Account" onPress={linkAccount} />
        )}
      </ReadView>
    </SourceSection>
  )
}

function AccountRow({ account, isBroken }: { account: ChatGPTAccount; isBroken: boolean }) {
  function open() {
    if (isBroken) trackFix(FixSource.SECTION_ROW, 'chatgpt')
    nav.navigate('ChatGPTAccountList')
  }

  return (
    <AccountsPageConnectionItem
      status={isBroken ? 'ERROR' : 'LINKED'}
      title={account.email || 'ChatGPT Account'}
      subtitle={isBroken ? 'Fix error' : 'Connected'}
      icon={chatGPTLogo}
      onPress={open}
    />
  )
}
