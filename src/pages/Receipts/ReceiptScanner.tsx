import { useIsFocused } from '@react-navigation/native'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { useParams } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { useAppSelector } from '../../store/hooks'
import { useFreshUser } from './useFreshUser'
import { useScanner } from './useScanner'

/** Lies under the native camera, and shows while the receipt is sent. */
export function ReceiptScanner() {
  const { source = 'spotlight' } = useParams<'ReceiptScanner'>()
  // A page that a link opened meanwhile would be closed by the scan's result.
  useHoldLinks(useIsFocused())
  useFreshUser()
  const { close } = useScanner(source)
  const isCameraOpen = useAppSelector((state) => state.receipts.isReceiptScanOpen)
  // The wait begins when the camera closes, and so does the time after which it counts as slow.
  return <WaitingPage spinnerColor="white" key={String(isCameraOpen)} onClose={close} />
}
