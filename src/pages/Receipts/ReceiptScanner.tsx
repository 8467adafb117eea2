import { useIsFocused } from '@react-navigation/native'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { useParams } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { useFreshUser } from './useFreshUser'
import { useScanner } from './useScanner'

/** Lies under the native camera, and shows while the receipt is sent. */
export function ReceiptScanner() {
  const { source = 'spotlight' } = useParams<'ReceiptScanner'>()
  // A page that a link opened meanwhile would be closed by the scan's result.
  useHoldLinks(useIsFocused())
  useFreshUser()
  const { close } = useScanner(source)
  return <WaitingPage onClose={close} />
}
