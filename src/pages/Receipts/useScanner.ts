import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useRef } from 'react'
import { analytics } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { describeFailure } from '../../api/ApiError'
import { closeFlow, useStack, type Stack } from '../../hooks/navigation'
import { Alert } from '../../native/Alert'
import { Permissions } from '../../native/Permissions'
import { ReceiptScanner, type CapturedReceipt } from '../../native/ReceiptScanner'
import { useAppDispatch } from '../../store/hooks'
import { setIsReceiptScanOpen } from '../../store/receipts/receiptsSection'
import { submitScan, type ScanOutcome } from '../../store/receipts/submitScan'
import { showFlash } from '../../utils/flash'
import { os } from '../../utils/platform'

async function hasCameraAccess() {
  // On iOS the scanner asks by itself.
  if (os === 'ios') return true
  const status = await Permissions.check('CAMERA')
  if (status === 'granted' || status === 'blocked') return status === 'granted'
  return (await Permissions.request('CAMERA')) === 'granted'
}

/** The tab "Receipts" shows this page too, outside any flow. It has no button, but the server can name it. */
const leave = (stack: Stack) => (stack.getState().type === 'stack' ? closeFlow(stack) : stack.navigate('TaskList'))

/** For a user who has left the page while the receipt was being sent. */
function tellOutcome(outcome: ScanOutcome) {
  if (typeof outcome === 'number') showFlash({ message: `Receipt scanned: you earned ${outcome} pts`, type: 'success' })
  else if (typeof outcome === 'object') showFlash({ message: outcome.message, type: 'danger' })
}

/** Opens the camera each time the page gains focus, and moves on with what comes of it. */
export function useScanner(source: string) {
  const dispatch = useAppDispatch()
  const stack = useStack()
  // Only the page that opened the camera takes its result, and only once: a receipt is never sent twice.
  const awaitsCamera = useRef(false)

  const setOpen = useCallback(
    (isOpen: boolean) => {
      awaitsCamera.current = isOpen
      dispatch(setIsReceiptScanOpen(isOpen))
    },
    [dispatch],
  )

  const fail = useCallback(
    (error: unknown) => {
      setOpen(false)
      analytics.trackWithProperties('[ReceiptScanner] Scan Error', { err: JSON.stringify(error), source })
      void Alert.alert('Error Scanning Receipt', 'Please make sure your Camera permissions are enabled, and try again.')
      leave(stack)
    },
    [setOpen, source, stack],
  )

  async function send(receipt: CapturedReceipt | undefined) {
    setOpen(false)
    analytics.trackWithProperties('[ReceiptScanner] Scan Complete', { source })
    void logAppsFlyerEvent('ReceiptScanned')
    void logFirebaseEvent('ReceiptScanned')

    const outcome = await dispatch(submitScan(receipt))
    if (typeof outcome !== 'number' && outcome !== 'loggedOut')
      analytics.trackWithProperties('[ReceiptScanner] Scan Not Valid', { err: outcome, source })
    // The tab stays mounted when another one is opened.
    if (!stack.isFocused()) return tellOutcome(outcome)
    if (outcome === 'loggedOut') return
    if (typeof outcome === 'number') stack.navigate('ReceiptScan', { screen: 'ReceiptScanSuccess', params: { source } })
    else if (outcome === 'open') leave(stack)
    else stack.navigate('ReceiptScan', { screen: 'ReceiptScanError', params: { ...outcome, source } })
  }

  function cancel() {
    setOpen(false)
    analytics.trackWithProperties('[ReceiptScanner] Scan Cancelled', { source })
    leave(stack)
  }

  const onComplete = useEffectEvent((receipts?: CapturedReceipt[]) => awaitsCamera.current && send(receipts?.[0]))
  const onCancelled = useEffectEvent(() => awaitsCamera.current && cancel())
  const onError = useEffectEvent((error: unknown) => awaitsCamera.current && fail(error))

  useEffect(() => {
    const subscriptions = [
      ReceiptScanner.onScanComplete((event) => void onComplete(event?.receipt)),
      ReceiptScanner.onScanCancelled(() => onCancelled()),
      ReceiptScanner.onScanError((error) => onError(error)),
    ]
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe()
      if (awaitsCamera.current) setOpen(false)
    }
  }, [setOpen])

  useFocusEffect(
    useCallback(() => {
      let isFocused = true

      async function open() {
        const isAllowed = await hasCameraAccess().catch(() => false)
        if (!isFocused) return
        setOpen(isAllowed)
        if (!isAllowed) {
          void Alert.alert('Camera Access Needed', 'Please go to Settings and enable Camera permissions for Zuvi')
          return leave(stack)
        }
        analytics.trackWithProperties('[ReceiptScanner] Scan Start', { source })
        ReceiptScanner.showScanner()
      }

      open().catch((failure) => fail(describeFailure(failure)))
      return () => {
        isFocused = false
      }
    }, [fail, setOpen, source, stack]),
  )

  return { close: () => leave(stack) }
}
