import { useNavigation } from '@react-navigation/native'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { IconButton } from '../../../components/buttons/IconButton'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { WeekList } from '../../../components/lists/WeekList'
import { Disc } from '../../../components/pictures/Disc'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { MarkedText } from '../../../components/text/MarkedText'
import { PageIntro } from '../../../components/text/PageIntro'
import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useParams } from '../../../hooks/navigation'
import { useOpenLinkStart } from '../../../hooks/retailers/useOpenLinkStart'
import { useOnePress } from '../../../hooks/useOnePress'
import { usePaging } from '../../../hooks/usePaging'
import { awaitRead } from '../../../store/awaitRead'
import { useAmount, useAppDispatch, useAppSelector } from '../../../store/hooks'
import { getReceiptSyncs } from '../../../store/linkedAccount/linkedAccountOperations'
import { isRetailerLinked, roverMerchantOf } from '../../../store/linkedAccount/servingPartner'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { amountText } from '../../../utils/points'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { syncWeeksOf } from './syncHistoryRules'
import { SyncHistoryTools } from './SyncHistoryTools'
import { automaticEarningText } from './syncResultTexts'

/** One linked retailer: its weeks, and the ways to repair or unlink it. */
export function SyncHistory() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const { retailer, status: statusAtOpening } = useParams<'SyncHistory'>()
  const isLinked = useAppSelector((state) => isRetailerLinked(state, retailer))
  const status = isLinked ? 'LINKED' : statusAtOpening
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const weekly = useAmount('retailer_weekly')
  const merchant = useAppSelector((state) => roverMerchantOf(state, retailer))
  const { isBlackFixError, isBlack } = useErrorCardDesignExperiment()
  const hasTools = useExperiment('EXPERIMENTS_EDITOR').isExperimentEnabled
  const repair = useOpenLinkStart(retailer)
  const paging = usePaging(
    useCallback((page, kind) => dispatch(awaitRead(getReceiptSyncs, { page, retailer }, kind)), [dispatch, retailer]),
  )

  function unlink() {
    if (merchant) navigation.navigate('RoverUnlinkConfirm', { merchant })
    else if (userId !== null) navigation.navigate('UnlinkRetailer', { retailer, userId })
  }

  const hasError = status === 'ERROR'
  const bin = (
    <IconButton name="trash-outline" label="Unlink account" color={theme.colors.ICON_DANGER} onPress={press(unlink)} />
  )
  const logo = (
    <Disc badge={hasError ? 'error' : status === 'LINKED' ? 'check' : undefined}>
      <RetailerLogo retailer={retailer} size={50} />
    </Disc>
  )
  const earning = os === 'ios' ? automaticEarningText(weekly) : `Sync receipts weekly to earn [${amountText(weekly)}]`

  return (
    <Page
      header={<TitleBar onBack={navigation.goBack} right={bin} />}
      edges={['top']}
      scroll={false}
      contentStyle={styles.content}
    >
      <View style={styles.top}>
        <PageIntro picture={logo} title={retailerNameOf(retailer)} text={<MarkedText text={earning} />} />
        {(hasError || hasTools) && (
          <View style={styles.buttons}>
            {hasError && (
              <FormButton
                isPrimary
                title={isBlackFixError ? 'Re-link' : 'Re-verify'}
                fillColor={isBlack ? theme.colors.TEXT_PRIMARY : theme.colors.BG_DANGER}
                onPress={press(repair)}
              />
            )}
            {hasTools && <SyncHistoryTools retailer={retailer} userId={userId} isRover={!!merchant} />}
          </View>
        )}
      </View>
      <WeekList source="retailer" weeks={syncWeeksOf(paging.rows)} paging={paging} points={weekly} />
    </Page>
  )
}

const { SPACER_2, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: 0 },
  top: { paddingHorizontal: SPACER_5 },
  buttons: { gap: SPACER_2, marginBottom: SPACER_4 },
})
