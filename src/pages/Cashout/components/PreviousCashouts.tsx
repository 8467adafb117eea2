import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { Icon } from '../../../components/icons/Icon'
import { LoadFailure } from '../../../components/feedback/LoadFailure'
import { Spinner } from '../../../components/feedback/Spinner'
import { getCashouts } from '../../../store/cashout/cashoutOperations'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { cashoutStyles } from '../cashoutStyles'
import { PastCashoutRow } from '../shared/PastCashoutRow'

/** Fetches and lists the past cash-outs. Only the server's word makes it say that there are none. */
export function PreviousCashouts() {
  const dispatch = useAppDispatch()
  const cashouts = useAppSelector((state) => state.cashout.previousCashouts)
  const [status, setStatus] = useState<'pending' | 'fulfilled' | 'rejected'>('pending')
  useEffect(() => {
    if (status === 'pending') void dispatch(getCashouts()).then(({ meta }) => setStatus(meta.requestStatus))
  }, [dispatch, status])

  // Who comes back from a payout that was left open looks for it here.
  const isPayoutOpen = useAppSelector((state) => state.cashout.isPayoutOpen)
  useFocusEffect(
    useCallback(() => {
      if (isPayoutOpen) setStatus('pending')
    }, [isPayoutOpen]),
  )

  const failure = status === 'rejected' && (
    <LoadFailure message="We couldn't load your cash outs." onRetry={() => setStatus('pending')} />
  )
  // A list that could not be renewed may lack the very payout that the user looks for.
  if (cashouts.length > 0) {
    return (
      <View style={styles.section}>
        {failure}
        {cashouts.map((cashout) => (
          <PastCashoutRow key={cashout.id} cashout={cashout} />
        ))}
      </View>
    )
  }
  return (
    <View style={styles.section}>
      <CustomText role="heading" style={styles.heading}>
        Previous Cash Outs
      </CustomText>
      <View style={[cashoutStyles.card, styles.empty]}>
        {status === 'pending' && <Spinner />}
        {status === 'fulfilled' && (
          <>
            <View style={styles.circle}>
              <Icon name="checkmark-done" color={theme.colors.ICON_INVERSE} />
            </View>
            <CustomText style={styles.words}>No cash outs yet</CustomText>
          </>
        )}
        {failure}
      </View>
    </View>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  section: { marginTop: SPACER_4, gap: SPACER_3 },
  heading: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  empty: { height: 136, alignItems: 'center', justifyContent: 'center', gap: SPACER_3 },
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.colors.BG_EMPHASIS,
  },
  words: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
