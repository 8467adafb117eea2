import { Picture } from '../../../components/pictures/Picture'
import { useNow } from '../../../hooks/useNow'
import { useAppSelector } from '../../../store/hooks'
import { localDay } from '../../../utils/dates'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { EXTENSION_HEADING, extensionRowOf } from '../extensionStatus'
import { SourceSection } from './SourceSection'

export function ExtensionSection() {
  useNow(localDay)
  const row = extensionRowOf(useAppSelector((state) => state.linkedAccount.lastExtensionActiveDate))
  if (!row) return null
  return (
    <SourceSection {...EXTENSION_HEADING}>
      <AccountsPageConnectionItem
        status={row.status}
        title={row.title}
        subtitle={row.detail}
        icon={<Picture name="squareLogo" size={40} />}
      />
    </SourceSection>
  )
}
