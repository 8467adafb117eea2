/*
 * Supplies the contents of the dialogs for errors and receipt accounts, and decides when they
 * close by themselves. Two bodies run on fixed timers: a spinner, then a checkmark, then the
 * closing step. Their `New` counterparts follow a `loading` prop instead and start a closing timer
 * once there is nothing left to wait for. The error message has no timer. The timed ones depend on
 * a stable `hide`, because a new function restarts their effects.
 */
import { useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Spinner } from '../../components/feedback/Spinner'
import { Icon } from '../../components/icons/Icon'
import { CustomText } from '../../components/text/CustomText'
import { useAppDispatch } from '../../store/hooks'
import type { ModalId, ModalProps } from '../../store/modal/modalSection'
import { claimTask } from '../../store/task/taskOperations'
import { theme } from '../../theme/theme'
import { GENERAL_FAILURE } from '../../utils/flash'
import { RETAILER_NAME } from '../../utils/retailers/retailers'
import { sameUser } from '../../utils/sameUser'

const STEP_MS = 1500

/** `hide` closes this dialog, and never one that has replaced it. */
export type BodyProps<Id extends ModalId> = ModalProps[Id] & { hide: () => void }

/**
 * A retailer that is not in the table gives an empty name, so the sentence still renders, without
 * "undefined" in it.
 */
const nameOf = (retailer: string) => RETAILER_NAME[retailer] ?? ''
const syncing = (name: string) => `Loading receipts from your ${name} purchases...`
const unlinking = (name: string) => `Unlinking receipts from your ${name} account...`

export function ErrorModal({ errorMessage }: BodyProps<'Error'>) {
  return <CustomText style={styles.text}>{errorMessage || GENERAL_FAILURE}</CustomText>
}

/**
 * The claim is sent when the checkmark step ends, not when the dialog opens. Without a task, or
 * with one already completed, the dialog just closes.
 */
export function SyncingReceiptModal({ task, retailerName, hide }: BodyProps<'SyncingReceipt'>) {
  const dispatch = useAppDispatch()
  // Memoized because `useTwoSteps` starts its timers again whenever this function changes.
  const claimAndHide = useCallback(() => {
    if (task && !task.isCompleted) void dispatch(claimTask(task))
    hide()
  }, [dispatch, task, hide])
  return useTwoSteps(claimAndHide) ? <Status isDone text="Synced!" /> : <Status text={syncing(retailerName)} />
}

export function SyncingReceiptModalNew({
  loading,
  result,
  credentialsIssue,
  retailerName,
  hide,
}: BodyProps<'SyncingReceiptModalNew'>) {
  // Finished without a result counts as failure. Finished with one draws nothing here and starts
  // no timer.
  const hasFailed = !loading && !result
  useHideAfterwards(hasFailed, hide)

  const name = nameOf(retailerName)
  if (!hasFailed) return loading && <Status text={syncing(name)} />
  return (
    <CustomText style={styles.text}>
      {credentialsIssue
        ? `Please check your ${name} username and password and try again.`
        : `Something went wrong connecting your ${name} account, please try again.`}
    </CustomText>
  )
}

export function UnlinkReceiptModal({ retailer, hide }: BodyProps<'UnlinkReceiptModal'>) {
  return useTwoSteps(hide) ? <Status isDone text="Unlinked!" /> : <Status text={unlinking(retailer)} />
}

export function UnlinkReceiptModalNew({ loading, retailer, hide }: BodyProps<'UnlinkReceiptModalNew'>) {
  useHideAfterwards(!loading, hide)
  return loading ? <Status text={unlinking(nameOf(retailer))} /> : <Status isDone text="Unlinked!" />
}

/**
 * Returns whether the first step is over. `finish` then runs even if the dialog has closed, unless the user has logged
 * out.
 */
function useTwoSteps(finish: () => void) {
  // Closing the dialog within the first 1500 ms cancels the whole sequence, so `finish` does not
  // run and no task is claimed. The inner timer is not cleared; it ends 3000 ms after the start.
  const [isDone, setDone] = useState(false)
  useEffect(() => {
    const same = sameUser()
    const firstStep = setTimeout(() => {
      setDone(true)
      setTimeout(() => same() && finish(), STEP_MS)
    }, STEP_MS)
    return () => clearTimeout(firstStep)
  }, [finish])
  return isDone
}

function useHideAfterwards(isOver: boolean, hide: () => void) {
  // The countdown of 3000 ms begins when `isOver` turns true, and is dropped if the dialog goes
  // away or work resumes before it ends.
  useEffect(() => {
    if (!isOver) return
    const timer = setTimeout(hide, 2 * STEP_MS)
    return () => clearTimeout(timer)
  }, [isOver, hide])
}

function Status({ text, isDone }: { text: string; isDone?: boolean }) {
  return (
    <>
      <View style={styles.sign}>{isDone ? <Icon name="checkmark" color="white" /> : <Spinner color="white" />}</View>
      <CustomText style={styles.text}>{text}</CustomText>
    </>
  )
}

const styles = StyleSheet.create({
  text: {
    ...theme.textStyles.BODY_LG_STRONG,
    lineHeight: 20,
    paddingHorizontal: 20,
    color: 'white',
    textAlign: 'center',
  },
  sign: { height: 24, justifyContent: 'center' },
})
