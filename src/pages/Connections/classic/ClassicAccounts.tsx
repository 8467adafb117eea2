import { memo } from 'react'
import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'
import { useRetailerKeys } from '../../../hooks/retailers/useRetailerKeys'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { weeklyText } from '../../../utils/points'
import { CardList } from '../components/CardList'
import { ClassicBlock } from './ClassicBlock'
import { EmailAccountList } from './EmailAccountList'
import { ExtensionSection } from './ExtensionSection'
import { HealthAccountList } from './HealthAccountList'
import { PlaidLinkListItem } from './PlaidLinkListItem'
import { RetailerAccountListItem } from './RetailerAccountListItem'

export const ClassicAccounts = memo(function ClassicAccounts() {
  const hasEverLinkedCard = useAppSelector((state) => state.linkedAccount.hasPreviousPlaidLink)
  const weeklyPoints = useAmount('retailer_weekly')
  const retailers = useRetailerKeys()
  const isHealthOffered = useIsHealthOffered()

  return (
    <>
      <ClassicBlock
        title="Cards"
        subtitle={
          hasEverLinkedCard ? 'Maximize points by linking all your cards.' : 'Link a card to start maximizing pts.'
        }
      >
        <CardList Row={PlaidLinkListItem} />
      </ClassicBlock>
      <EmailAccountList />
      <ExtensionSection />
      <ClassicBlock
        title="Receipts"
        subtitle={`Earn [${weeklyText(weeklyPoints)}] for each retailer by syncing your receipts.`}
      >
        {retailers.map((key) => (
          <RetailerAccountListItem key={key} retailerId={key} />
        ))}
      </ClassicBlock>
      {isHealthOffered && <HealthAccountList />}
    </>
  )
})
