import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { orLocalPage } from '../../api/settings'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { EmojiDisc } from '../../components/pictures/EmojiDisc'
import type { SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { LinkText } from '../../components/text/LinkText'
import { useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { openOutside } from '../../native/openInApp'
import { RNMagicReceipts } from '../../native/RNMagicReceipts'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { ScanAgainSheet } from './components/ScanAgainSheet'
import { isNoticeOff, START_NOTICE, turnNoticeOff } from './magicReceiptsNotices'

const STEPS = [
  { emoji: '🛍️', text: 'Activate a Magic Receipt Offer' },
  { emoji: '📸', text: 'Scan your receipt in the Magic Receipts interface' },
  { emoji: '💸', text: 'Get points in Zuvi', note: 'Note: Takes up to 3 days after redemption' },
]

const openTerms = () =>
  openOutside(orLocalPage(process.env.EXPO_PUBLIC_MAGIC_RECEIPTS_TERMS_URL, 'magic-receipts-terms'))

const onContinue = () => void guarded('RNMagicReceipts.show', () => RNMagicReceipts.show())

export function MagicReceiptsStart() {
  const stack = useStack()
  const press = useOnePress()
  const trackedPress = useTrackedPress()
  const [help, setHelp] = useState<SheetHandle | null>(null)
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)

  const afterOffers = useEffectEvent(async () => {
    analytics.track('[MagicReceipts] Closed Offers')
    const isOff = await isNoticeOff(START_NOTICE)
    if (!stack.isFocused()) return
    if (isOff) {
      analytics.track('[MagicReceipts] Skip Help Message Closed Modal')
      return stack.goBack()
    }
    if (isOff === false) analytics.track('[MagicReceipts] Show Help Message')
    help?.open()
  })

  useEffect(() => {
    if (userId === null) return
    const unsubscribe = RNMagicReceipts.onMagicReceiptsClosed(() => void afterOffers())
    void guarded('RNMagicReceipts.initializeSDK', () => RNMagicReceipts.initializeSDK(String(userId)))
    return unsubscribe
  }, [userId])

  const closeHelp = () => help?.close()

  return (
    <Page
      header={<TitleBar onClose={trackedPress('[MagicReceipts] Close Start Page', () => stack.goBack())} />}
      footer={
        <FormButton
          isPrimary
          title="Redeem Offers"
          onPress={trackedPress('[MagicReceipts] Opened Offers', onContinue)}
        />
      }
      contentStyle={styles.content}
    >
      <Disc name="receipt" size={104} style={styles.picture} />
      <CustomText role="heading" style={styles.title}>
        Earn 1,000's of pts with Magic Receipts
      </CustomText>
      {STEPS.map(({ emoji, text, note }) => (
        <View key={text} style={styles.step}>
          <EmojiDisc emoji={emoji} />
          <View style={styles.fills}>
            <CustomText style={styles.text}>{text}</CustomText>
            {!!note && <CustomText style={styles.note}>{note}</CustomText>}
          </View>
        </View>
      ))}
      <CustomText style={[styles.note, styles.smallPrint]}>
        Note: Even if you scanned your receipts before, you will have to scan them again to qualify for the deals
        {'\n\n'}
        <LinkText style={styles.terms} onPress={press(openTerms)}>
          Magic Receipts Terms of Service
        </LinkText>
      </CustomText>
      <ScanAgainSheet
        ref={setHelp}
        title="Did you add an offer?"
        subtitle="Heads up: you'll need to scan your receipt in Magic Receipts"
        confirmTitle="Got it"
        onConfirm={trackedPress('[MagicReceipts] Pressed Got It', closeHelp)}
        onTurnOff={press(() => turnNoticeOff(START_NOTICE).then(closeHelp))}
      />
    </Page>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing
const { colors, textStyles } = theme

const styles = StyleSheet.create({
  content: { paddingTop: 0, gap: SPACER_3 },
  picture: { alignSelf: 'center' },
  title: { ...textStyles.HEADING_MD, marginBottom: SPACER_2, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  step: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    padding: SPACER_4,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: colors.BG_ELEVATED,
  },
  fills: { flex: 1 },
  text: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_PRIMARY },
  note: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY },
  smallPrint: { marginTop: SPACER_2, textAlign: 'center' },
  terms: { textDecorationLine: 'underline' },
})
