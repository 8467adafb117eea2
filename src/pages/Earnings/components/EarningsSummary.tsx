import { useNavigation } from '@react-navigation/native'
import { memo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { useEarningsPageExperiment } from '../../../hooks/experiments/useEarningsPageExperiment'
import { haptic } from '../../../native/Haptics'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { CashoutInfo } from '../shared/CashoutInfo'
import { CashoutCardSmall } from './CashoutCardSmall'
import { CashoutCardWithPaymentMethods } from './CashoutCardWithPaymentMethods'
import { CashoutNudgeCarouselSection } from './CashoutNudgeCarouselSection'
import { PendingPointsList } from './PendingPointsList'
import { PreviousCashoutList } from './PreviousCashoutList'

/** Everything above the claimed points. It does not re-render when more history loads. */
export const EarningsSummary = memo(function EarningsSummary({ isOpening }: { isOpening: boolean }) {
  const navigation = useNavigation()
  const { isEarningsPageExperimentEnabled } = useEarningsPageExperiment()
  const isInReview = useAppSelector((state) => state.cashout.hasExistingCashoutReview)
  const processing = useRef<SheetHandle>(null)
  const info = useRef<SheetHandle>(null)
  const openInfo = () => info.current?.open()
  const closeInfo = () => info.current?.close()

  function cashOut() {
    haptic('medium')
    if (isInReview) processing.current?.open()
    else navigation.navigate('Cashout')
  }

  return (
    <>
      {isEarningsPageExperimentEnabled ? (
        <CashoutCardWithPaymentMethods onInfoPress={openInfo} />
      ) : (
        <CashoutCardSmall onCashoutPress={cashOut} onInfoPress={openInfo} />
      )}
      <CashoutNudgeCarouselSection />
      {!isOpening && <PreviousCashoutList />}
      {!isOpening && <PendingPointsList />}

      <MessageSheet
        ref={processing}
        title="Cash Out Processing"
        message="Because one or more of your cash outs is currently processing, we are unable to process any additional cash outs at this time."
        buttonText="Okay"
      />
      <Sheet
        ref={info}
        label="How PTS work"
        height={780}
        scroll={false}
        backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
      >
        <View style={styles.info}>
          <CashoutInfo />
          <FormButton isPrimary title="Got it" onPress={closeInfo} />
        </View>
      </Sheet>
    </>
  )
})

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({ info: { flex: 1, padding: SPACER_4, paddingTop: 0, gap: SPACER_3 } })
