import { useAfter } from '../../../hooks/useAfter'
import { useAppSelector } from '../../../store/hooks'
import { SECOND } from '../../../utils/time'

const HOLD_AFTER_MOUNT = 10 * SECOND

/** Not in Home's first seconds, not over the camera, and not when the server has switched them off. */
export function useMayShowInAppMessages() {
  const isSwitchedOff = useAppSelector((state) => state.zuvi.controls.inAppMessagingKillSwitch === true)
  const isScanning = useAppSelector((state) => state.receipts.isReceiptScanOpen)
  return useAfter(HOLD_AFTER_MOUNT) && !isSwitchedOff && !isScanning
}
