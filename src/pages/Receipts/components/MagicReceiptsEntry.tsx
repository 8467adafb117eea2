import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { closeFlow, nav, useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { isNoticeOff, SCAN_SUCCESS_NOTICE, turnNoticeOff } from '../magicReceiptsNotices'
import { ScanAgainSheet } from './ScanAgainSheet'

/** Leads from a scan's result to Magic Receipts, by way of a reminder to keep the receipt. */
export function MagicReceiptsEntry() {
  const stack = useStack()
  const press = useOnePress()
  const [notice, setNotice] = useState<SheetHandle | null>(null)

  function openMagicReceipts() {
    // The user may have left while the storage answered.
    if (!stack.isFocused()) return
    notice?.close()
    closeFlow(stack)
    nav.navigate('MagicReceiptsStart')
  }

  async function handleReceiptOfferPress() {
    if (await isNoticeOff(SCAN_SUCCESS_NOTICE)) openMagicReceipts()
    else notice?.open()
  }

  function confirm() {
    analytics.track('[MagicReceipts] Pressed Continue to Offers')
    openMagicReceipts()
  }

  return (
    <>
      <Touchable hitSlop={14} onPress={press(handleReceiptOfferPress)}>
        <CustomText style={styles.entry}>{'Expecting a Receipt Offer? Redeem Here   →'}</CustomText>
      </Touchable>
      <ScanAgainSheet
        ref={setNotice}
        title="Hold onto your receipt!"
        confirmTitle="Continue To Magic Receipts"
        onConfirm={press(confirm)}
        onTurnOff={press(() => turnNoticeOff(SCAN_SUCCESS_NOTICE).then(openMagicReceipts))}
      />
    </>
  )
}

const styles = StyleSheet.create({
  entry: { ...theme.textStyles.BODY_SM_STRONG, color: theme.colors.TEXT_BRAND, textAlign: 'center' },
})
