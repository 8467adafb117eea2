import { WaitingPage } from '../../components/layout/WaitingPage'
import { useParams } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { useAppSelector } from '../../store/hooks'
import { useFreshUser } from './useFreshUser'
import { useScanner } from './useScanner'

/** Lies under the native camera, and shows while the receipt is sent. */
export function ReceiptScanner() {
  const { source = 'spotlight' } = useParams<'ReceiptScanner'>()
  useHoldLinks(useAppSelector(({ receipts }) => receipts.receiptScanLoading))
  useFreshUser()
  useScanner(source)
  return <WaitingPage />
}
