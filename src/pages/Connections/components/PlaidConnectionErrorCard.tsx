import type { PlaidLink } from '../../../api/records/links'
import { useAppDispatch } from '../../../store/hooks'
import { manageCard } from '../management/openManagement'
import { InstitutionLogo } from '../shared/InstitutionLogo'
import { FixSource, trackFix } from '../shared/repairs'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

export function PlaidConnectionErrorCard({ item }: { item: PlaidLink }) {
  const dispatch = useAppDispatch()

  function fix() {
    trackFix(FixSource.MANAGEMENT_CARD, 'plaid', { institution_name: item.institutionName })
    dispatch(manageCard(item, FixSource.MANAGEMENT_CARD))
  }

  return (
    <UnifiedConnectionErrorCard
      title={item.institutionName}
      icon={<InstitutionLogo link={item} />}
      controlLabel="Re-link"
      onFix={fix}
    />
  )
}
