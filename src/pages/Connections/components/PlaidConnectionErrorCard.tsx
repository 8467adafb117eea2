import type { PlaidLink } from '../../../api/records/links'
import { nav } from '../../../hooks/navigation'
import { useAppDispatch } from '../../../store/hooks'
import { deletePlaidLink } from '../../../store/linkedAccount/cardOperations'
import { openManagement } from '../repairs'
import { institutionLogoOf } from '../shared/connectionErrors'
import { InstitutionLogo } from '../shared/InstitutionLogo'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

export function PlaidConnectionErrorCard({ item }: { item: PlaidLink }) {
  const dispatch = useAppDispatch()
  const title = item.institutionName

  const fix = () =>
    openManagement({
      accountType: 'plaid',
      title,
      image: institutionLogoOf(item),
      earns: `rewards on your ${title} purchases`,
      eventProperties: { institution_name: title },
      unlink: () => dispatch(deletePlaidLink(item.id)),
      relink: () => nav.navigate('LinkBank', { isRelink: true, item }),
    })

  return (
    <UnifiedConnectionErrorCard
      title={title}
      icon={<InstitutionLogo link={item} />}
      controlLabel="Re-link"
      onFix={fix}
    />
  )
}
