import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { MessagePage } from '../../components/layout/MessagePage'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useFreshUser } from './useFreshUser'

const RETRY_TITLES = new Map([
  ['same', 'Try Scanning Again'],
  ['different', 'Scan Another Receipt'],
])

export function ReceiptScanError() {
  const stack = useStack()
  const press = useOnePress()
  const { title = 'Something went wrong', message, retryType = '', source } = useParams<'ReceiptScanError'>()
  const retryTitle = RETRY_TITLES.get(retryType)
  useFreshUser()

  const leave = () => closeFlow(stack)
  const retry = () => stack.navigate('ReceiptScanner', { source })

  function close() {
    analytics.track('Close ReceiptScanError page')
    leave()
  }

  return (
    <MessagePage
      header={<TitleBar onClose={close} />}
      picture={<Disc name="exclaim" size={72} />}
      title={title}
      message={message}
      footer={<FormButton isPrimary title={retryTitle ?? 'Done'} onPress={press(retryTitle ? retry : leave)} />}
    />
  )
}
