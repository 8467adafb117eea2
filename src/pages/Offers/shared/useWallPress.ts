import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { useOnePress } from '../../../hooks/useOnePress'
import { consentsForPartners } from '../../../store/dataGate/dataGateRules'
import { useAppStore } from '../../../store/hooks'
import type { RootState } from '../../../store/rootReducer'
import { flashFailure } from '../../../utils/flash'
import { os } from '../../../utils/platform'
import { sameUser } from '../../../utils/sameUser'
import { waitAtMost } from '../../../utils/timeouts'
import { openAdGemOfferWall, openAdjoeWall, openBesitosOfferWall, openrevUOfferWall } from '../walls/openOfferWall'
import { PRESS_TIMEOUT, usePlaytimeGate } from './usePlaytimeGate'

const WEB_WALLS = {
  besitos: { eventName: 'Besitos', open: openBesitosOfferWall },
  revu: { eventName: 'Revu', open: openrevUOfferWall },
  adgem: { eventName: 'AdGem', open: openAdGemOfferWall },
}

export type GameWall = 'adjoe' | 'besitos'
type Wall = 'adjoe' | keyof typeof WEB_WALLS

/** The prefix of a screen's event names. */
type EventPrefix = '[CashoutMargin]' | '[Offerwall]' | '[AndroidDataUsageAccessSuccess]'

async function openAdjoeOfferWall(prefix: EventPrefix, state: RootState) {
  const same = sameUser()
  analytics.track(`${prefix} AdJoe Clicked`)
  try {
    const hasOpened = await openAdjoeWall(state.auth.currentUser, consentsForPartners(state))
    if (hasOpened && os === 'android') analytics.track(`${prefix} AdJoe Shown`)
  } catch (failure) {
    analytics.trackWithProperties(`${prefix} AdJoe Error`, { err: JSON.stringify(describeFailure(failure)) })
    if (same()) flashFailure()
  }
}

/** Tracks the click and opens the wall, without the gate. Never rejects. */
export async function openWall(wall: Wall, prefix: EventPrefix, state: RootState) {
  if (wall === 'adjoe') return openAdjoeOfferWall(prefix, state)
  analytics.track(`${prefix} ${WEB_WALLS[wall].eventName} Clicked`)
  WEB_WALLS[wall].open(state.auth.currentUser.id)
}

/** The press handler for a partner's offer wall. On Android it opens the usage-access gate first, if that is needed. */
export function useWallPress(prefix: EventPrefix) {
  const store = useAppStore()
  const press = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const passesGate = usePlaytimeGate()

  return press(async (type: Wall) => {
    catchSecondTap()
    if (await passesGate({ type })) await waitAtMost(PRESS_TIMEOUT, openWall(type, prefix, store.getState()))
  })
}
