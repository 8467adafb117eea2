import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { memo, useCallback, useContext } from 'react'
import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { TaskItem } from '../../../components/cards/TaskItem'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { Icon } from '../../../components/icons/Icon'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useReceiptScanExperiment } from '../../../hooks/experiments/useReceiptScanExperiment'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useRetailerKeys } from '../../../hooks/retailers/useRetailerKeys'
import { useRetailersCanDoChunk } from '../../../hooks/retailers/useRetailersCanDoChunk'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { EmailLinkTaskItem } from '../../Email/shared/EmailLinkTaskItem'
import {
  ReceiptSectionChunkCard,
  ReceiptSectionRetailerCard,
  ReceiptSectionRoverCard,
} from '../components/retailerCards'
import { retailerCards } from '../retailerCardRules'
import { useOpenScanner } from '../useOpenScanner'
import { useRetailerUpkeep } from '../useRetailerUpkeep'

const SCAN_CLICK = '[ReceiptScanner] ReceiptSection Scan Receipts Click'

const CARDS = {
  retailer: memo(ReceiptSectionRetailerCard),
  rover: memo(ReceiptSectionRoverCard),
  chunk: memo(ReceiptSectionChunkCard),
}

type Props = { hideTitle?: boolean; showAllLinkedRetailers?: boolean }

/** Every way in which receipts pay. Its fetches run even while it shows nothing. */
export function ReceiptSection(props: Props) {
  const dispatch = useAppDispatch()
  const { enabled } = useReceiptScanExperiment()
  useRetailerUpkeep()
  // The claim deck needs the inboxes too. While the section shows, the inbox card fetches them.
  useFocusEffect(
    useCallback(() => {
      if (!enabled) void dispatch(getLinkedEmailAccounts())
    }, [dispatch, enabled]),
  )
  return enabled ? <Receipts {...props} /> : null
}

function Receipts({ hideTitle, showAllLinkedRetailers }: Props) {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const openScanner = useOpenScanner('ReceiptSection', SCAN_CLICK)
  const points = useAppSelector(({ receipts }) => receipts.points)
  const hasLinkedBefore = useAppSelector(({ linkedAccount }) => linkedAccount.hasPreviousPlaidLink)
  const hasMagicReceipts = useExperiment('MAGIC_RECEIPTS').isExperimentEnabled
  const [moreTitle, moreEvent] = hasLinkedBefore
    ? ['View All', 'ReceiptSection View All Clicked']
    : ['Link More Accounts', '[SkippablePlaidLink] Link Retailer CTA Clicked']

  return (
    <Section title="Receipts" hideTitle={hideTitle} childrenStyle={styles.cards}>
      <TaskItem
        themeType="Light"
        earnings={points}
        earningsType="PTS"
        description="Scan Receipts"
        details="Any retailer or grocer"
        buttonText="Scan"
        onPress={press(SCAN_CLICK, openScanner)}
      />
      {hasMagicReceipts && (
        <TaskItem
          themeType="Light"
          earnings="1K+"
          earningsType="PTS"
          description="Magic Receipts"
          details="Scan receipts and save"
          buttonText="Save Now"
          onPress={press('[MagicReceipts] Claim Feed CTA clicked', () => navigation.navigate('MagicReceiptsStart'))}
        />
      )}
      <EmailLinkTaskItem />
      <AmountsView>
        <RetailerCards showAll={showAllLinkedRetailers} />
      </AmountsView>
      <Touchable onPress={press(moreEvent, () => navigation.navigate('Accounts'))} style={styles.more}>
        <CustomText style={styles.moreTitle}>{moreTitle}</CustomText>
        <Icon name="arrow-forward" size={16} color={theme.colors.ICON_INVERSE} />
      </Touchable>
    </Section>
  )
}

function RetailerCards({ showAll }: { showAll?: boolean }) {
  const { roverRetailers } = useContext(RoverContext)
  const linkedRetailers = useAppSelector(({ linkedAccount }) => linkedAccount.linkedRetailers)
  const roverLinkedRetailers = useAppSelector(({ linkedAccount }) => linkedAccount.roverLinkedRetailers)
  const [, chunkRetailers] = useRetailersCanDoChunk()
  const candidates = useRetailerKeys()
  const shops = { os, linkedRetailers, roverLinkedRetailers, roverRetailers, chunkRetailers, candidates }

  return retailerCards({ ...shops, showAll }).map(({ retailer, kind, record }) => {
    const Card = CARDS[kind]
    return <Card key={retailer} retailer={retailer} record={record} />
  })
}

const styles = StyleSheet.create({
  cards: { gap: semanticSpacing.SPACER_3 },
  more: {
    ...sharedStyles.primaryButton,
    height: 42,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: semanticSpacing.SPACER_2,
  },
  moreTitle: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
})
