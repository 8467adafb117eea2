import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { useHoldLinks, useHoldLinksDuring } from '../../hooks/useHoldLinks'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { useAmount, useAppDispatch, useAppSelector } from '../../store/hooks'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { isCardBonusDue, isSavingCard, linkCardWithBonus } from '../../store/linkedAccount/cards/linkCard'
import { amountText } from '../../utils/points'
import { SECOND } from '../../utils/time'
import { usePlaidLink } from './usePlaidLink'

const INITIATING_MS = 3 * SECOND

/** What the two pages for a first card share. `onExit` runs whenever Plaid ends without a card. */
export function useFirstCardLink(source: string, onExit: () => void) {
  const dispatch = useAppDispatch()
  // Only the link button shares this guard: the page's ways out must work while Plaid is not responding.
  const press = useOnePress()
  const cardsLoad = useLoad(getLinkedAccounts, { refetch: 'never' })
  const hadCard = useAppSelector((state) => state.linkedAccount.hasPreviousPlaidLink)
  const { load, isReady, open } = usePlaidLink({ origin: { source } })
  const cardCount = useAppSelector((state) => state.linkedAccount.plaidLinks.length)
  const isBonusOpen = useAppSelector(isCardBonusDue)
  const bonus = useAmount('link_bank_account')
  const isSaving = useAppSelector(isSavingCard)
  const [isInitiating, setInitiating] = useState(false)
  const [isFirstCard, setFirstCard] = useState(false)

  useEffect(() => {
    if (!isInitiating) return
    const timer = setTimeout(setInitiating, INITIATING_MS, false)
    return () => clearTimeout(timer)
  }, [isInitiating])

  const [openPlaid] = useHoldLinksDuring(async () => {
    const ending = await open()
    if (ending && 'success' in ending) {
      setInitiating(true)
      if (!hadCard) setFirstCard(true)
      void dispatch(linkCardWithBonus(ending.success))
    } else {
      onExit()
      Keyboard.dismiss()
    }
  })
  // The page itself shows the result.
  const isWorking = isInitiating || isSaving
  useHoldLinks(isWorking || cardCount > 0, isWorking ? 'work' : 'result')

  return {
    /** Of Plaid's token. */
    load,
    isReady,
    link: press(openPlaid),
    /** Until it is known whether a card was linked before. */
    cardsLoad: hadCard === undefined ? cardsLoad : undefined,
    isInitiating,
    /** On a slow line for longer than `isInitiating`. */
    isSaving,
    hasCard: cardCount > 0,
    showsBonus: cardCount === 1 && isFirstCard,
    bonus,
    /** In place of the words that name the bonus as paid. */
    openBonusText:
      isBonusOpen &&
      `We're still confirming your [${amountText(bonus, 'point bonus', 'bonus')}] for linking your card.`,
  }
}
