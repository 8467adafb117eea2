import { useEffect, useEffectEvent } from 'react'
import { analytics } from '../../analytics/analytics'
import { sendPlaidAnalytics } from '../../analytics/plaidEvents'
import type { LinkId } from '../../api/records/links'
import { useLoad } from '../../hooks/useLoad'
import { awaitPerson } from '../../native/personsAnswer'
import { Plaid, type PlaidExit, type PlaidSuccess } from '../../native/Plaid'
import { useAppDispatch } from '../../store/hooks'
import { preparePlaid } from '../../store/linkedAccount/cards/cardOperations'
import { forSameUser } from '../../utils/sameUser'

type Ending = { success: PlaidSuccess } | { exit: PlaidExit }

type Options = {
  /** Properties of the success and exit events. */
  origin: { source: string; isRelink?: boolean }
  /** The card to link again; none for a new one. */
  cardId?: LinkId
  /** Called when the first token has arrived. */
  onReady?: () => void
}

/** The fields of a success that are safe for analytics: never its token or the accounts. */
export const successSummary = ({ metadata: { institution, linkSessionId, accounts } }: PlaidSuccess) =>
  JSON.stringify({
    institutionId: institution?.id,
    institutionName: institution?.name,
    linkSessionId,
    accountCount: accounts?.length,
  })

/** Prepares Plaid and tracks how it ends. `open` resolves with nothing if Plaid cannot open or the user logs out. */
export function usePlaidLink({ origin, cardId, onReady }: Options) {
  const dispatch = useAppDispatch()
  // The root modal reports the first failure, and the page's footer all of them.
  const load = useLoad(preparePlaid, { argument: cardId, refetch: 'never' })
  const isReady = load.hasLoaded

  const becomeReady = useEffectEvent(() => onReady?.())
  useEffect(() => Plaid.onEvent(sendPlaidAnalytics), [])
  useEffect(() => {
    if (isReady) becomeReady()
  }, [isReady])

  async function open() {
    const ending = await forSameUser(
      awaitPerson(
        new Promise<Ending>((end) =>
          Plaid.open({ onSuccess: (success) => end({ success }), onExit: (exit) => end({ exit }), logLevel: 'error' }),
        ),
      ),
    ).catch(() => undefined)
    if (!ending) return

    if ('success' in ending) {
      const data = successSummary(ending.success)
      analytics.trackWithProperties('[PlaidLink] onSuccess Callback', { ...origin, data })
    } else {
      const exitObj = JSON.stringify(ending.exit)
      analytics.trackWithProperties('[PlaidLink] onExit Callback', { ...origin, exitObj })
      // Exiting invalidates the token.
      void dispatch(preparePlaid(cardId))
      if (ending.exit.error) analytics.trackWithProperties('Plaid Link Error - EXIT', { error: exitObj })
    }
    return ending
  }

  return { load, isReady, open }
}
