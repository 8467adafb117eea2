import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { sendPlaidAnalytics } from '../../analytics/plaidEvents'
import type { LinkId } from '../../api/records/links'
import { Plaid, type PlaidExit, type PlaidSuccess } from '../../native/Plaid'
import { useAppDispatch } from '../../store/hooks'
import { getPlaidLinkToken } from '../../store/linkedAccount/cardOperations'
import { forSameUser } from '../../utils/sameUser'

type Ending = { success: PlaidSuccess } | { exit: PlaidExit }

/** The fields of a success that are safe for analytics: never its token or the accounts. */
export const successSummary = ({ metadata: { institution, linkSessionId, accounts } }: PlaidSuccess) =>
  JSON.stringify({
    institutionId: institution?.id,
    institutionName: institution?.name,
    linkSessionId,
    accountCount: accounts?.length,
  })

/** Prepares Plaid for a new card, or for the card of that id. `open` rejects when Plaid fails or the user leaves. */
export function usePlaidLink(cardId: LinkId | undefined, onReady?: () => void) {
  const dispatch = useAppDispatch()
  const [isReady, setReady] = useState(false)

  const prepare = useCallback(async () => {
    const token = await dispatch(getPlaidLinkToken(cardId)).unwrap()
    Plaid.create({ token, noLoadingState: false })
  }, [dispatch, cardId])

  const becomeReady = useEffectEvent(() => {
    onReady?.()
    setReady(true)
  })
  // The root modal reports a failed token request.
  useEffect(
    () =>
      void prepare().then(
        () => becomeReady(),
        () => {},
      ),
    [prepare],
  )
  useEffect(() => Plaid.onEvent(sendPlaidAnalytics), [])

  async function open() {
    const ending = await forSameUser(
      new Promise<Ending>((end) =>
        Plaid.open({ onSuccess: (success) => end({ success }), onExit: (exit) => end({ exit }), logLevel: 'error' }),
      ),
    )
    // Exiting invalidates the token.
    if ('exit' in ending) prepare().catch(() => {})
    return ending
  }

  return { isReady, open }
}
