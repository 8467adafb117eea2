import type { ComponentType } from 'react'
import type { PlaidLink } from '../../../api/records/links'
import { FormButton } from '../../../components/buttons/FormButton'
import { nav } from '../../../hooks/navigation'
import { useAppSelector } from '../../../store/hooks'
import { FirstBankLinkCard } from './FirstBankLinkCard'

const linkAnotherCard = () => nav.navigate('LinkBank', { item: null, isRelink: false })

/** A row for each linked card and the way to one more; before the first link, an invitation. */
export function CardList({ Row }: { Row: ComponentType<{ item: PlaidLink }> }) {
  const cards = useAppSelector((state) => state.linkedAccount.plaidLinks)
  const hasEverLinked = useAppSelector((state) => state.linkedAccount.hasPreviousPlaidLink)
  if (!hasEverLinked) return <FirstBankLinkCard />
  return (
    <>
      {cards.map((item) => (
        <Row key={item.id} item={item} />
      ))}
      <FormButton isPrimary icon="lock-closed" title="Link Another Card" onPress={linkAnotherCard} />
    </>
  )
}
