import { useState } from 'react'
import { getCode } from '../../api/referralLink'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { setReferralData, updateReferralData } from '../../store/referral/referralOperations'

const SHORTEST_CODE = 4

/** The referral field. It shows whichever came last: the typed code, or the code of an invitation link. */
export function useReferralCode() {
  const dispatch = useAppDispatch()
  const { referringLink, referringUserId, referringUserName, isFromLink } = useAppSelector((state) => state.referral)
  const [typed, setTyped] = useState('')

  function changeCode(text: string) {
    setTyped(text)
    if (text.length >= SHORTEST_CODE) void dispatch(updateReferralData(text))
    else dispatch(setReferralData({ referringUserId: null, referringUserName: null, referringLink: null }))
  }

  return {
    code: (!isFromLink && typed) || getCode(referringLink),
    changeCode,
    isKnown: !!referringUserId,
    referrer: referringUserName,
  }
}
