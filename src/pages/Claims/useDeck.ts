import { useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { useOnePress } from '../../hooks/useOnePress'
import { haptic } from '../../native/Haptics'
import { pause } from '../../utils/time'
import { errorProperties, isClaimedAtOnce, isHiddenByAction, isRepair } from './deckRules'
import type { StackedClaim } from './stackedClaim'
import { useClaimAction } from './useClaimAction'
import { useHiddenClaims } from './useHiddenClaims'

export const CARD_MOVE_MS = 200
export const EMPTY_FADE_MS = 500
/** Less time than it takes to see a card and to press a button for it. */
const UNSEEN_MS = 500

/** A card that is no longer in the deck, but still on the screen. */
export type Leaving = { claim: StackedClaim; way: 'claimed' | 'skipped' }

function trackSkip(claim: StackedClaim) {
  const { title: name, points } = claim.displayData
  if (isRepair(claim)) analytics.trackWithProperties('[Error flows] skipped', { ...errorProperties(claim), points })
  else analytics.trackWithProperties('User skipped claim', { type: claim.type, name, points })
}

/** Whether a card has just come on top by itself. A finger that is on its way was meant for the one before. */
function useUnseenTop(topId: string | undefined) {
  const [seenId, setSeenId] = useState(topId)
  const isUnseen = seenId !== undefined && topId !== undefined && topId !== seenId
  useEffect(() => {
    const timer = setTimeout(setSeenId, isUnseen ? UNSEEN_MS : 0, topId)
    return () => clearTimeout(timer)
  }, [topId, isUnseen])
  return { isUnseen, setSeenId }
}

/**
 * The deck's cards and its two buttons. A press takes effect at once and the animation only shows it, so nothing
 * depends on an animation's end. Until the card has left, further presses do nothing.
 */
export function useDeck(claims: StackedClaim[]) {
  const press = useOnePress()
  const [isBusy, setIsBusy] = useState(false)
  const [leaving, setLeaving] = useState<Leaving>()
  const { hiddenClaims, addHiddenClaim } = useHiddenClaims()
  const visible = claims.filter(({ id }) => !hiddenClaims.has(id) && id !== leaving?.claim.id)
  const top = visible.at(0)
  const { act, isBlocked } = useClaimAction(top)
  const { isUnseen, setSeenId } = useUnseenTop(top?.id)

  async function rest(milliseconds: number) {
    setIsBusy(true)
    await pause(milliseconds)
    setIsBusy(false)
  }

  async function seeOff(card: Leaving) {
    setLeaving(card)
    setSeenId(visible.at(1)?.id)
    await rest(visible.length > 1 ? CARD_MOVE_MS : EMPTY_FADE_MS)
    setLeaving(undefined)
  }

  const skip = press(async () => {
    if (!top || isUnseen) return
    haptic('light')
    trackSkip(top)
    addHiddenClaim(top.id)
    await seeOff({ claim: top, way: 'skipped' })
  })

  const takeAction = press(async () => {
    if (!top || isUnseen) return
    act()
    const isHidden = isHiddenByAction(top)
    if (isHidden) addHiddenClaim(top.id)
    await (isHidden || isClaimedAtOnce(top) ? seeOff({ claim: top, way: 'claimed' }) : rest(CARD_MOVE_MS))
  })

  return { visible, leaving, isBusy: isBusy || isUnseen, isUnseen, skip, takeAction, isBlocked }
}
