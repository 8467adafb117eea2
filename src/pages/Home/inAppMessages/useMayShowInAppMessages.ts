import { useEffect, useState } from 'react'
import { useAppSelector } from '../../../store/hooks'
import { SECOND } from '../../../utils/time'

const HOLD_AFTER_MOUNT = 10 * SECOND

/** Not in Home's first seconds, not over the camera, and not when the server has switched them off. */
export function useMayShowInAppMessages() {
  const isSwitchedOff = useAppSelector((state) => state.zuvi.controls.inAppMessagingKillSwitch === true)
  const isScanning = useAppSelector((state) => state.receipts.isReceiptScanOpen)
  const [isHeld, setHeld] = useState(true)

  useEffect(() => {
    const timer = setTimeout(setHeld, HOLD_AFTER_MOUNT, false)
    return () => clearTimeout(timer)
  }, [])

  return !isHeld && !isSwitchedOff && !isScanning
}
