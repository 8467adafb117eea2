import type { PlaidLink } from '../../../api/records/links'
import { useAppDispatch } from '../../../store/hooks'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { CardList } from '../components/CardList'
import { manageCard } from '../management/openManagement'
import { InstitutionLogo } from '../shared/InstitutionLogo'
import { SourceSection } from './SourceSection'

export function PlaidSection() {
  return (
    <SourceSection title="Cards" subtitle="Earn up to 50 PTS/purchase by linking all your cards">
      <CardList Row={CardRow} />
    </SourceSection>
  )
}

function CardRow({ item }: { item: PlaidLink }) {
  const dispatch = useAppDispatch()
  return (
    <AccountsPageConnectionItem
      status={item.isExpired ? 'ERROR' : 'LINKED'}
      title={item.institutionName}
      subtitle={item.isExpired ? 'Account link error' : 'Automatically synced'}
      icon={<InstitutionLogo link={item} />}
      onPress={() => dispatch(manageCard(item, 'card_link_settings_plaid'))}
    />
  )
}
