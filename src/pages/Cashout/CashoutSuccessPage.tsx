import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { CustomText } from '../../components/text/CustomText'
import { useParams, useStack, type Routes } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { deleteNote } from '../../store/cashout/payoutNote'
import type { AppDispatch } from '../../store/createAppAsyncThunk'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { getUserAttributes } from '../../store/userAttributes/userAttributesOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { dollars } from '../../utils/points'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { cashoutStyles } from './cashoutStyles'
import { DriftingCoins } from './components/DriftingCoins'
import { CashoutFrame } from './shared/CashoutFrame'
import { openTremendousLink } from './shared/openTremendousLink'

const REOPEN_AFTER = 6 * SECOND

const PAID = {
  title: 'Cash Out Successful',
  state: 'has been processed. \nNote: you can come back to this later.',
}

const IN_REVIEW = {
  title: 'Cash Out Under Review',
  state: 'is processing and will be addressed by our team soon. Please allow 1 - 3 business days for processing.',
}

/** Fetches the data that decides the partner deal after the cash-out. */
async function fetchDealData(dispatch: AppDispatch): Promise<Routes['CashoutRokt']> {
  try {
    const [userPermissions, userAttributes] = await Promise.all([
      dispatch(getPolicyAuths()).unwrap(),
      dispatch(getUserAttributes()).unwrap(),
    ])
    return { userPermissions, userAttributes }
  } catch (failure) {
    const error = JSON.stringify(describeFailure(failure))
    analytics.trackWithProperties('Cashout Success Data Fetch Error', { error })
    return undefined
  }
}

/**
 * Opens the link over the page, if that `isDue`, and by itself six seconds after the user is back, unless it is open.
 * The first of these openings comes wherever the user is by then, a second one only until the cash-out is closed.
 */
function usePayoutLink(link: string | undefined, isDue: boolean) {
  const cashout = useStack().getParent()
  const openBrowsers = useRef(0)

  async function openLink() {
    openBrowsers.current++
    await openTremendousLink(link)
    openBrowsers.current--
  }

  const openByItself = useEffectEvent(async () => {
    const same = sameUser()
    const mayOpen = () => same() && (!isDue || cashout?.isFocused()) && openBrowsers.current === 0
    if (isDue) await openLink()
    if (link) setTimeout(() => mayOpen() && openLink(), REOPEN_AFTER)
  })
  useEffect(() => void openByItself(), [])
  return openLink
}

export function CashoutSuccessPage() {
  const { isCashoutInReview = false, link, opensLink = false } = useParams<'CashoutSuccessPage'>()
  const stack = useStack()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const points = useAppSelector((state) => state.cashout.payoutPoints)
  const openLink = usePayoutLink(isCashoutInReview ? undefined : link, opensLink)
  const { title, state } = isCashoutInReview ? IN_REVIEW : PAID
  const [dealData, setDealData] = useState<Routes['CashoutRokt']>()
  useEffect(() => void fetchDealData(dispatch).then(setDealData), [dispatch])
  useEffect(() => dispatch(deleteNote()), [dispatch])

  function finish() {
    analytics.track('[Rokt] Cashout Success Continue CTA clicked')
    stack.replace('CashoutRokt', dealData)
  }

  const footer = (
    <>
      <FormButton isPrimary title="Finish" onPress={press(finish)} />
      {!isCashoutInReview && (
        <Touchable onPress={press(() => waitAtMost(SECOND, openLink()))} style={styles.again}>
          <CustomText style={styles.againText}>Didn't mean to close browser? Open again ↗</CustomText>
        </Touchable>
      )}
    </>
  )
  return (
    <CashoutFrame backdrop={<DriftingCoins />} footer={footer} contentStyle={styles.content}>
      <CustomText role="heading" style={[cashoutStyles.title, cashoutStyles.centred]}>
        {title}
      </CustomText>
      <CustomText style={[cashoutStyles.description, cashoutStyles.centred]}>
        Your {points > 0 && <CustomText style={cashoutStyles.amount}>{dollars(points)} </CustomText>}cash out {state}
      </CustomText>
    </CashoutFrame>
  )
}

const styles = StyleSheet.create({
  content: { justifyContent: 'center', gap: semanticSpacing.SPACER_4 },
  again: { height: 44, alignItems: 'center', justifyContent: 'center' },
  againText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
