import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { guarded } from '../../analytics/crashLog'
import type { FacetecCheckResult } from '../../api/records/cashout'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { FaceTecModule } from '../../native/FaceTecModule'
import { getFacetecKeys, getFacetecSessionToken } from '../../store/cashout/facetecOperations'
import { wasSkipped, type AppDispatch } from '../../store/createAppAsyncThunk'
import { useAppDispatch } from '../../store/hooks'
import { faceCheckListener, NATIVE_TIMEOUT, trackFailure, TRY_LATER, type FaceCheckStep } from './faceCheck'
import { usePayoutStep, type Order } from './usePayoutStep'

const NO_KEYS = 'Unable to initialize verification. Please try again later.'
const NO_TOKEN = 'Unable to start verification. Please try again later.'

/** "opening" lasts until the native screen can be expected to cover the button. */
type Step = 'unprepared' | 'ready' | 'starting' | 'opening' | 'scanning' | 'uploading'

async function initialize(dispatch: AppDispatch) {
  try {
    const { productionKeyText, deviceKeyIdentifier, publicKey } = await dispatch(getFacetecKeys()).unwrap()
    // If this fails, the check itself reports it.
    void guarded('initializeSDK', () => FaceTecModule.initializeSDK(productionKeyText, deviceKeyIdentifier, publicKey))
    return true
  } catch (failure) {
    if (!wasSkipped(failure)) trackFailure('[FaceTecSDK] Get Keys Error', failure)
    return false
  }
}

async function fetchToken(dispatch: AppDispatch) {
  try {
    return (await dispatch(getFacetecSessionToken()).unwrap()).sessionToken
  } catch (failure) {
    if (!wasSkipped(failure)) trackFailure('[FaceTecSDK] Get Session Token Error', failure)
  }
}

/** The face check before a payout, from its keys to the success page. */
export function useFaceCheck({ method, receiver }: Order) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const unusedToken = useRef<string>(undefined)
  const [step, setStep] = useState<Step>('unprepared')
  const [message, setMessage] = useState('')
  // The code is used up, so a link that closed this page would end the cash-out.
  useHoldLinks()
  const { isHeld, notice, showOutcome, showIfFound } = usePayoutStep(
    { method, receiver },
    { isAtRest: step === 'ready', isFinishing: step === 'uploading' },
  )

  useEffect(() => {
    const keys = initialize(dispatch)
    const token = fetchToken(dispatch).then((fetched) => (unusedToken.current = fetched))
    void keys.then((hasKeys) => hasKeys || setMessage(NO_KEYS))
    void token.then((fetched) => fetched || setMessage(NO_TOKEN))
    void Promise.all([keys, token]).then((both) => both.every(Boolean) && setStep('ready'))
  }, [dispatch])

  const onFinal = useEffectEvent(({ isInCashoutReview, link }: FacetecCheckResult) =>
    showOutcome({ isCashoutInReview: isInCashoutReview, link }),
  )
  useEffect(() => {
    function onStep(next: FaceCheckStep) {
      setStep(next === 'ended' || next === 'notSent' ? 'ready' : next)
      if (next === 'notSent') setMessage(TRY_LATER)
    }
    const order = { method, receiver }
    return FaceTecModule.onFaceTecEvent(faceCheckListener({ dispatch, order, onStep, onFinal: (end) => onFinal(end) }))
  }, [dispatch, method, receiver])

  // A native check that never shows must not leave the button waiting.
  useEffect(() => {
    if (step !== 'opening') return
    const timer = setTimeout(setStep, NATIVE_TIMEOUT, 'scanning')
    return () => clearTimeout(timer)
  }, [step])

  function giveUp(reason: string) {
    setStep('ready')
    setMessage(reason)
  }

  async function runCheck(token: string) {
    try {
      await FaceTecModule.runLivenessCheck(token)
    } catch (failure) {
      trackFailure('[FaceTecSDK] RunLivenessCheck Error', failure)
      giveUp(TRY_LATER)
    }
  }

  /** Each check has a session token of its own. */
  async function verify() {
    setStep('starting')
    setMessage('')
    if (await showIfFound()) return
    const token = unusedToken.current ?? (await fetchToken(dispatch))
    unusedToken.current = undefined
    if (!token) return giveUp(NO_TOKEN)
    if (!navigation.isFocused()) return giveUp('')
    setStep('opening')
    void runCheck(token)
  }

  return {
    isAvailable: step !== 'unprepared',
    isBusy: step === 'starting' || step === 'opening' || step === 'uploading',
    isHeld,
    notice,
    message,
    verify,
  }
}
