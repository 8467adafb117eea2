import { createAction } from '@reduxjs/toolkit'
import { isFinalRefusal } from '../../api/ApiError'
import type { Owed } from '../../api/records/owed'
import { thisMonday } from '../../utils/dates'
import { sameUser, UserLeftError } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { sendOnce } from '../sendOnce'
import { findOwed, type Report } from './owedRules'

export const becameOwed = createAction<Owed>('owed/becameOwed')
export const reportAnswered = createAction<Owed>('owed/reportAnswered')

const underWay = new WeakSet<Owed>()
const awaitingPress = new WeakSet<Owed>()

export const isUnderWay = (owed: Owed) => underWay.has(owed) || awaitingPress.has(owed)

/** Stores a report that can be sent only later. Without a user there is nobody to whom anything is owed. */
export const owe =
  (report: Report): AppThunk<Owed | undefined> =>
  (dispatch, getState) => {
    const { id } = getState().auth.currentUser
    if (id !== null && !findOwed(getState(), report)) dispatch(becameOwed({ ...report, userId: id }))
    return findOwed(getState(), report)
  }

/** For a report that a page sends at a press. Home sends it only after the returned function was called. */
export const oweWithPage =
  (report: Report): AppThunk<() => void> =>
  (dispatch) => {
    const owed = dispatch(owe(report))
    if (owed) awaitingPress.add(owed)
    return () => void (owed && awaitingPress.delete(owed))
  }

/** For a report that something later has made wrong. */
export const forgetOwed =
  (report: Report): AppThunk =>
  (dispatch, getState) => {
    const owed = findOwed(getState(), report)
    if (owed) dispatch(reportAnswered(owed))
  }

type Call<Answer> = {
  send: () => Promise<Answer>
  /**
   * Reads whether the server has the report: before it is sent again, and after a lost answer or a refusal. Leave it out
   * where a second arrival neither pays nor fails.
   */
  find?: () => Promise<Answer | undefined>
  /** For what the server refuses only if it has paid: reads that. If it has not, it is asked until the end of the week. */
  wasPaid?: () => Promise<boolean>
}

/**
 * Sends a report that must not get lost: it is stored first, and Home sends it again until the server has answered.
 * Before that, `find` is asked.
 */
export const untilAnswered =
  <Answer>(report: Report, { send, find, wasPaid }: Call<Answer>): AppThunk<Promise<Answer>> =>
  async (dispatch, getState) => {
    const same = sameUser()
    const isRepeated = findOwed(getState(), report) !== undefined
    const owed = dispatch(owe(report))
    const settle = () => owed && dispatch(reportAnswered(owed))

    async function sendNow() {
      try {
        return await (find ? sendOnce({ send, find, findAfterRefusal: true }) : send())
      } catch (failure) {
        if (!isFinalRefusal(failure)) throw failure
        const isDoubted = wasPaid && !(await wasPaid().catch(() => false))
        if (owed && isDoubted) dispatch(becameOwed({ ...owed, week: owed.week ?? thisMonday() }))
        else settle()
        throw failure
      }
    }

    if (owed) underWay.add(owed)
    try {
      const found = isRepeated ? await find?.() : undefined
      // The next person's token would credit them.
      if (!same()) throw new UserLeftError()
      const answer = found ?? (await sendNow())
      settle()
      return answer
    } finally {
      if (owed) underWay.delete(owed)
    }
  }
