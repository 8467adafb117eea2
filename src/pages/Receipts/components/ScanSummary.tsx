import { StyleSheet, View } from 'react-native'
import type { ScannedReceipt } from '../../../api/records/receipts'
import { Emoji } from '../../../components/icons/Emoji'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { MarkedText } from '../../../components/text/MarkedText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { formatDate } from '../../../utils/formatDate'
import { fullPrice } from '../../../utils/points'
import { bonusRows, trackerText, type BonusRow } from '../scanResultRules'
import { useWeeklyGoal } from '../useWeeklyGoal'
import { ReceiptVolumeCounter } from './ReceiptVolumeCounter'

/** The last scan: its bonuses, this week's goal and the receipt as the server read it. */
export function ScanSummary() {
  const scan = useAppSelector(({ receipts }) => receipts)
  const streakPoints = useAmount('scan_week_streak_bonus')
  const { cohort, volume, volumeGoal, points } = useWeeklyGoal()
  const rows = bonusRows(scan, cohort, streakPoints)
  const tracker = trackerText(cohort, volume, points)

  return (
    <>
      {rows.length > 0 && <Breakdown rows={rows} />}
      {!!tracker && (
        <>
          <CustomText style={[styles.text, styles.centred]}>
            <MarkedText text={tracker} />
          </CustomText>
          <View style={volumeGoal === 7 && styles.narrow}>
            <ReceiptVolumeCounter successState />
          </View>
          <View style={sharedStyles.sectionDivider} />
        </>
      )}
      {scan.userScannedReceipt && <Receipt {...scan.userScannedReceipt} />}
    </>
  )
}

function Breakdown({ rows }: { rows: BonusRow[] }) {
  return (
    <>
      <Group role="list" aria-label="Points earned" style={styles.lines}>
        {rows.map(({ emoji, label, amount }) => (
          <View key={label} role="listitem" style={styles.row}>
            <Emoji aria-hidden name={emoji} size={16} />
            <CustomText style={[styles.text, styles.fills]}>{label}</CustomText>
            <CustomText style={styles.text}>
              <PurpleText>{amount} pts</PurpleText>
            </CustomText>
          </View>
        ))}
      </Group>
      <View style={sharedStyles.sectionDivider} />
    </>
  )
}

function Receipt({ merchantName, receiptDate, products, total }: ScannedReceipt) {
  const date = formatDate(receiptDate, 'MM/DD/YYYY')
  return (
    <Group aria-label="Receipt" style={styles.lines}>
      <View>
        {!!merchantName && <CustomText style={styles.merchant}>{merchantName}</CustomText>}
        {!!date && <CustomText style={[styles.line, styles.centred]}>{date}</CustomText>}
      </View>
      {products.map(({ productDescription, totalPrice }, index) => (
        <View key={index} style={styles.row}>
          <CustomText style={[styles.line, styles.fills]}>{productDescription.toUpperCase()}</CustomText>
          <CustomText style={styles.line}>{fullPrice(totalPrice)}</CustomText>
        </View>
      ))}
      {!!total && (
        <View style={styles.row}>
          <CustomText style={[styles.total, styles.fills]}>
            {products.length > 0 && `ITEMS: ${products.length}`}
          </CustomText>
          <CustomText style={styles.total}>TOTAL: {fullPrice(total)}</CustomText>
        </View>
      )}
    </Group>
  )
}

const { SPACER_2 } = semanticSpacing
const { colors, textStyles } = theme

const styles = StyleSheet.create({
  lines: { gap: SPACER_2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_2 },
  fills: { flex: 1 },
  centred: { textAlign: 'center' },
  narrow: { width: '80%', alignSelf: 'center' },
  text: { ...textStyles.BODY_MD, color: colors.TEXT_PRIMARY },
  merchant: { ...textStyles.BODY_LG_STRONG, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  line: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY },
  total: { ...textStyles.BODY_SM_STRONG, color: colors.TEXT_PRIMARY },
})
