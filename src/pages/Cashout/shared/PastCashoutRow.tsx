import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { CashoutRecord } from '../../../api/records/cashout'
import { FormButton } from '../../../components/buttons/FormButton'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { getTremendousCashoutLink } from '../../../store/cashout/cashoutOperations'
import { useAppDispatch } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { samePage } from '../../../utils/samePage'
import { openTremendousLink, type DismissStyle } from './openTremendousLink'

type Props = { cashout: CashoutRecord; dismissButtonStyle?: DismissStyle }

/** A past cash-out. "View" opens its page at the payout partner, or its details if it was paid another way. */
export function PastCashoutRow({ cashout, dismissButtonStyle }: Props) {
  const { id, amount, createdAt, method, receiver } = cashout
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const sheet = useRef<SheetHandle>(null)
  const [isLoading, setLoading] = useState(false)
  const hasLink = method.includes('TREMENDOUS')
  const points = `${groupedPoints(Math.abs(amount))} pts`

  async function openLink() {
    const isHere = samePage()
    setLoading(true)
    const action = await dispatch(getTremendousCashoutLink({ cashoutId: id }))
    setLoading(false)
    if (getTremendousCashoutLink.fulfilled.match(action) && isHere())
      void openTremendousLink(action.payload, dismissButtonStyle)
  }

  return (
    <>
      <TaskItem
        themeType="Light"
        description={points}
        details={createdAt}
        buttonText={isLoading ? 'Loading' : 'View'}
        onPress={hasLink ? press(openLink) : () => sheet.current?.open()}
      />
      {!hasLink && (
        <Sheet ref={sheet} label="Cash Out Details">
          <View style={styles.sheet}>
            <View style={styles.facts}>
              <Fact label="Amount:" value={points} />
              <Fact label="Date:" value={createdAt} />
              <Fact label="Method:" value={method === 'VENMO' ? 'Venmo' : 'PayPal'} />
              <Fact label="Recipient:" value={receiver} />
            </View>
            <FormButton title="Close" onPress={() => sheet.current?.close()} />
          </View>
        </Sheet>
      )}
    </>
  )
}

function Fact({ label, value }: { label: string; value: string }) {
  return (
    <CustomText style={styles.fact}>
      <CustomText style={theme.textStyles.BODY_LG_STRONG}>{label}</CustomText> {value}
    </CustomText>
  )
}

const { SPACER_1, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  sheet: { padding: SPACER_5, paddingTop: SPACER_1, gap: SPACER_4 },
  facts: { gap: SPACER_1 },
  fact: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_PRIMARY },
})
