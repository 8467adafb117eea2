import { createAction } from '@reduxjs/toolkit'
import { isFinalRefusal } from '../../api/ApiError'
import type { Owed } from '../../api/records/owed'
import { sameUser, UserLeftError } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { sendOnce } from '../sendOnce'
import { findOwed, type Report } from './owedRules'

export const becameOwed = createAction<Owed>('owed/becameOwed')
export const reportAnswered = createAction<{ owed: Owed; wasRefused: boolean }>('owed/reportAnswered')

const underWay = new WeakSet<Owed>()

export const isUnderWay = (owed: Owed) => underWay.has(owed)

/** Stores a report that can be sent only later. Without a user there is nobody to whom anything is owed. */
export const owe =
  (report: Report): AppThunk<Owed | undefined> =>
  (dispatch, getState) => {
    const { id } = getState().auth.currentUser
    if (id !== null && !findOwed(getState(), report)) dispatch(becameOwed({ ...report, userId: id }))
    return findOwed(getState(), report)
  }

/** For a report that something later has made wrong. */
export const forgetOwed =
  (report: Report): AppThunk =>
  (dispatch, getState) => {
    const owed = findOwed(getState(), report)
    if (owed) dispatch(reportAnswered({ owed, wasRefused: true }))
  }

type Call<Answer> = {
  send: () => Promise<Answer>
  /**
   * Reads whether the server has the report: before it is sent again, and after a lost answer or a refusal. Leave it out
   * where a second arrival neither pays nor fails.
   */
  find?: () => Promise<Answer | undefined>
}

/**
 * Sends a report that must not get lost: it is stored first, and Home sends it again until the server has answered.
 * Before that, `find` is asked.
 */
export const untilAnswered =
  <Answer>(report: Report, { send, find }: Call<Answer>): AppThunk<Promise<Answer>> =>
  async (dispatch, getState) => {
    const same = sameUser()
    const isRepeated = findOwed(getState(), report) !== undefined
    const owed = dispatch(owe(report))
    const settle = (wasRefused: boolean) => owed && dispatch(reportAnswered({ owed, wasRefused }))

    async function sendNow() {
      try {
        return await (find ? sendOnce({ send, find, findAfterRefusal: true }) : send())
      } catch (failure) {
        if (isFinalRefusal(failure)) settle(true)
        throw failure
      }
    }

    if (owed) underWay.add(owed)
    try {
      const found = isRepeated ? await find?.() : undefined
      // The next person's token would credit them.
      if (!same()) throw new UserLeftError()
      const answer = found ?? (await sendNow())
      settle(false)
      return answer
    } finally {
      if (owed) underWay.delete(owed)
    }
  }
