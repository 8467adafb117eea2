import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { EmojiRays } from '../../components/pictures/EmojiRays'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { MagicReceiptsEntry } from './components/MagicReceiptsEntry'
import { ScanSummary } from './components/ScanSummary'
import { headlineEmoji } from './scanResultRules'
import { useFreshUser } from './useFreshUser'
import { useScanDeal } from './useScanDeal'

export function ReceiptScanSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const { source } = useParams<'ReceiptScanSuccess'>()
  const emoji = useAppSelector(({ receipts }) => headlineEmoji(receipts))
  const award = useAppSelector(({ receipts }) => receipts.scannedReceiptTotalAward ?? 0)
  const hasMagicReceipts = useExperiment('MAGIC_RECEIPTS').isExperimentEnabled
  const openDeal = useScanDeal()
  useFreshUser()

  const scanAgain = () => stack.navigate('ReceiptScanner', { source })
  const close = () => stack.navigate('TaskList')

  return (
    <SuccessPage
      fade={200}
      picture={
        emoji === undefined ? (
          <Picture name="receipt" size={140} />
        ) : (
          <View style={styles.rays}>
            <EmojiRays name={emoji} />
          </View>
        )
      }
      message={<MarkedText text={`You earned [${award} pts]`} />}
      footer={
        <>
          <FormButton isPrimary title="Scan Another Receipt" onPress={press(scanAgain)} />
          <FormButton title={openDeal ? 'Finish' : 'Close'} onPress={press(openDeal ?? close)} />
        </>
      }
    >
      <View style={styles.card}>
        <ScanSummary />
        {hasMagicReceipts && <MagicReceiptsEntry />}
      </View>
    </SuccessPage>
  )
}

const styles = StyleSheet.create({
  // The title runs into their lower edge.
  rays: { marginBottom: -40 },
  card: {
    alignSelf: 'stretch',
    padding: semanticSpacing.SPACER_4,
    gap: semanticSpacing.SPACER_3,
    borderWidth: 1,
    borderColor: theme.colors.BORDER_SURFACE,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
})
