import { useEffect, useState } from 'react'
import { getCode } from '../../api/referralLink'
import { runWhileActive } from '../../hooks/appStateEffects'
import { withGrowingGaps } from '../../hooks/growingGaps'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { setReferralData, updateReferralData } from '../../store/referral/referralOperations'
import { SECOND } from '../../utils/time'

const SHORTEST_CODE = 4

/** The referral field. It shows whichever came last: the typed code, or the code of an invitation link. */
export function useReferralCode() {
  const dispatch = useAppDispatch()
  const { referringLink, referringUserId, referringUserName, isFromLink, awaitedCode } = useAppSelector(
    (state) => state.referral,
  )
  const [typed, setTyped] = useState(awaitedCode)

  useEffect(() => {
    if (!awaitedCode) return
    return runWhileActive(() => withGrowingGaps(5 * SECOND, () => dispatch(updateReferralData(awaitedCode))))
  }, [dispatch, awaitedCode])

  function changeCode(text: string) {
    const code = text.trim()
    setTyped(code)
    if (code.length >= SHORTEST_CODE) void dispatch(updateReferralData(code))
    else dispatch(setReferralData({ referringUserId: null, referringUserName: null, referringLink: null }))
  }

  return {
    code: (!isFromLink && typed) || getCode(referringLink),
    changeCode,
    isKnown: !!referringUserId,
    referrer: referringUserName,
  }
}
