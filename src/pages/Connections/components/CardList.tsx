import type { ComponentType } from 'react'
import type { PlaidLink } from '../../../api/records/links'
import { FormButton } from '../../../components/buttons/FormButton'
import { ReadView } from '../../../components/feedback/ReadView'
import { nav } from '../../../hooks/navigation'
import { useAppSelector } from '../../../store/hooks'
import { getLinkedAccounts } from '../../../store/linkedAccount/cards/cardOperations'
import { FirstBankLinkCard } from './FirstBankLinkCard'

const linkAnotherCard = () => nav.navigate('LinkBank', { item: null, isRelink: false })

type Props = { Row: ComponentType<{ item: PlaidLink }> }

/** A row for each linked card and the way to one more; before the first link, an invitation. */
export function CardList({ Row }: Props) {
  const cards = useAppSelector((state) => state.linkedAccount.plaidLinks)
  const hasEverLinked = useAppSelector((state) => state.linkedAccount.hasPreviousPlaidLink)
  return (
    <ReadView read={getLinkedAccounts} what="your cards" isKnown={hasEverLinked !== undefined}>
      {hasEverLinked ? <LinkedCards cards={cards} Row={Row} /> : <FirstBankLinkCard />}
    </ReadView>
  )
}

function LinkedCards({ cards, Row }: Props & { cards: PlaidLink[] }) {
  return (
    <>
      {cards.map((item) => (
        <Row key={item.id} item={item} />
      ))}
      <FormButton isPrimary icon="lock-closed" title="Link Another Card" onPress={linkAnotherCard} />
    </>
  )
}
