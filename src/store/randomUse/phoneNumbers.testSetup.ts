import { expect } from 'vitest'
import { TEXTED_CODE } from '../../../server/api/session'
import { REFUSED_REPEAT, type Fault } from '../../../server/faults'
import { wasSkipped } from '../createAppAsyncThunk'
import { validatePhoneUpdate, verifyAndUpdateNumber } from '../phoneVerification/phoneVerificationOperations'
import { isOutcomeOpen } from '../sendOnce'
import type { Deed, World } from './world.testSetup'

const FAULTS: Fault[] = ['lost', 'lost', 'twice', REFUSED_REPEAT, 'offline', 500, 'html', 400]

/** Moving the account to a new number. When nobody knows whether that has worked, the code is typed again. */
export function phoneNumbers(world: World): Deed {
  let last = 5035550200

  async function changeNumber() {
    const { user } = world.account()
    const phoneNumber = `+1${++last}`
    const confirm = (): Promise<{ type: string; error?: unknown }> =>
      world.app.dispatch(verifyAndUpdateNumber({ phoneNumber, code: TEXTED_CODE }))
    await world.app.dispatch(validatePhoneUpdate(phoneNumber))
    let { error } = await confirm()
    if (isOutcomeOpen(error)) ({ error } = await confirm())
    if (wasSkipped(error)) return

    if (!isOutcomeOpen(error)) expect(user.phoneNumber === phoneNumber, 'the number has changed').toBe(!error)
    const { auth } = world.app.state()
    if (!auth.mayHaveNewNumber) expect(auth.currentUser.phoneNumber).toBe(user.phoneNumber)
  }

  return { act: changeNumber, call: 'POST /user/verifyAndUpdateNumber', reads: ['GET /user'], faults: FAULTS }
}
