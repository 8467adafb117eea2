import { describe, expect, test } from 'vitest'
import { EXAMPLES } from '../../../server/accounts'
import { REFUSED_NUMBERS, TEXTED_CODE } from '../../../server/api/session'
import { startTestApp, storedTokens } from '../../../simulator/startTestApp'
import { register } from '../../native/nativeModule'
import { SecureStorage } from '../../native/SecureStorage'
import { readPageWith } from '../../utils/samePage'
import { pause } from '../../utils/time'
import { clearUserStore, getCurrentUser, logout } from '../auth/authOperations'
import {
  createPhoneVerification,
  validatePhoneUpdate,
  verifyAndLogin,
  verifyAndUpdateNumber,
} from './phoneVerificationOperations'

const ANNS = EXAMPLES.ann.user.phoneNumber
const NEW = '+15035550123'
const INVALID = expect.stringContaining('non-US, VoIP or Landline')
const NOT_SENT = 'Something went wrong verifying your phone number. Please try again.'
const NOT_VERIFIED = 'Unable to verify your phone. Please try again.'

const askForCode = (phoneNumber: string, isResend = false) =>
  createPhoneVerification({ phoneNumber, verificationType: 'login', isResend })
const typeCode = (phoneNumber: string, code = TEXTED_CODE) => verifyAndLogin({ phoneNumber, code })

describe('signing in', () => {
  test.each([
    [ANNS, true, 'Login'],
    [NEW, false, 'SignUp'],
  ])('%s gets a code by text message and signs in with it', async (phoneNumber, existingUser, event) => {
    const { server, phone, dispatch, state } = await startTestApp()

    await dispatch(askForCode(phoneNumber))
    expect(state().phoneVerification).toMatchObject({ phoneNumber, existingUser, verificationSent: true })
    expect(server.texts).toEqual([{ to: phoneNumber, text: expect.stringContaining(TEXTED_CODE) }])
    await dispatch(typeCode(phoneNumber))

    const { auth, phoneVerification } = state()
    expect(auth).toMatchObject({ isLoggedIn: true, currentUser: { phoneNumber } })
    expect(phoneVerification).toMatchObject({ isPhoneVerified: true, isLoading: false })
    expect(await storedTokens()).toEqual([auth.jwt, auth.refreshToken])
    const events = phone.callsTo('FirebaseAnalytics.logEvent').map(([name]) => name)
    expect(events).toEqual(['PhoneVerificationSuccessful', event])
    expect(phone.callsTo('CrashLog.setUserId')).toEqual([[String(auth.currentUser.id)]])
    await expect
      .poll(() => server.calls('POST /notification/storeADID'))
      .toMatchObject([{ headers: { authorization: auth.jwt } }])
  })

  test('a code must have been sent, survives a wrong try, and is used up', async () => {
    const { dispatch } = await startTestApp()
    await expect(dispatch(typeCode(ANNS)).unwrap()).rejects.toBe(NOT_VERIFIED)
    await dispatch(askForCode(ANNS))

    await expect(dispatch(typeCode(ANNS, '0000')).unwrap()).rejects.toBe(NOT_VERIFIED)
    await dispatch(typeCode(ANNS)).unwrap()
    await expect(dispatch(typeCode(ANNS)).unwrap()).rejects.toBe(NOT_VERIFIED)
  })

  test('after a lost answer, somebody can sign in with a new code', async () => {
    const { dispatch, server } = await startTestApp()
    await dispatch(askForCode(ANNS))
    server.next('POST /user/verifyAndLogin', 'lost')
    await expect(dispatch(typeCode(ANNS)).unwrap()).rejects.toBe('Unable to verify your phone. Please try again.')
    await dispatch(askForCode(ANNS, true))
    await dispatch(typeCode(ANNS)).unwrap()
  })

  test('a deactivated account is told whom to ask', async () => {
    const { dispatch } = await startTestApp()
    await dispatch(askForCode(REFUSED_NUMBERS.deactivated))

    await expect(dispatch(typeCode(REFUSED_NUMBERS.deactivated)).unwrap()).rejects.toBe(
      'This account has been deactivated. Please contact support@zuvi.example to re-activate your account.',
    )
  })

  test.each([
    [REFUSED_NUMBERS.voip, false, INVALID, 'Verify Invalid Phone Number'],
    [REFUSED_NUMBERS.voip, true, INVALID, 'Re-send Phone Verification Error'],
    [NEW, false, NOT_SENT, 'Twilio Error Create Phone Verification'],
    [NEW, true, NOT_SENT, 'Re-send Phone Verification Error'],
  ])(
    'a failed request for a code to %s (again: %s) says why and is not repeated',
    async (number, isResend, text, event) => {
      const { server, phone, dispatch, state } = await startTestApp({ user: 'ann' })
      if (number === NEW) server.next('POST /user/sendVerificationCode', 'lost')

      await expect(dispatch(askForCode(number, isResend)).unwrap()).rejects.toEqual(text)

      expect(state().phoneVerification).toMatchObject({ verificationSent: false, isLoading: false })
      expect(phone.events(event)).toHaveLength(1)
      expect(server.calls('POST /user/sendVerificationCode')).toHaveLength(1)
    },
  )

  test.each(['failure', 'silence'])(
    'the %s of crash log and partners neither holds it up nor refuses it',
    async (outcome) => {
      const { phone, state, signIn } = await startTestApp()
      const calls = ['CrashLog.setUserId', 'CrashLog.log', 'FirebaseAnalytics.logEvent', 'AppsFlyer.setCustomerUserId']
      for (const call of [...calls, 'AppsFlyer.getDeviceId', 'Mixpanel.identify']) phone.always(call, outcome)

      await signIn('ann')

      expect(state().auth.isLoggedIn).toBe(true)
    },
  )

  test('when the second token cannot be stored, the first does not stay', async () => {
    const { phone, state, signIn } = await startTestApp()
    const { keychain } = phone.setup
    const setItem = keychain.setItem
    keychain.setItem = (name, token) => {
      if (name === 'refreshToken') throw new Error('Storage is full')
      setItem(name, token)
    }

    await expect(signIn('ann')).rejects.toBe(NOT_VERIFIED)

    expect(state().auth.isLoggedIn).toBe(false)
    expect(await storedTokens()).toEqual([])
    expect(phone.callsTo('CrashLog.log')).toEqual([['Storage is full| Phone Verification Error']])
  })

  test.each(['jwt', 'refreshToken'])('cut off while the %s is being stored, it leaves no token', async (slowOne) => {
    const { dispatch, state } = await startTestApp()
    const items = new Map<string, string>()
    let land: (() => void) | undefined
    register(SecureStorage, {
      get: async (name) => items.get(name) ?? null,
      exists: async (name) => items.has(name),
      remove: async (name) => void items.delete(name),
      async set(name, token) {
        if (name === slowOne) await new Promise<void>((resolve) => (land = resolve))
        items.set(name, token)
      },
    })
    await dispatch(askForCode(ANNS))
    const signingIn = dispatch(typeCode(ANNS))
    await expect.poll(() => land).toBeDefined()

    dispatch(clearUserStore())
    await signingIn
    land!()
    await dispatch(getCurrentUser())

    expect(items.size).toBe(0)
    expect(state()).toMatchObject({ auth: { isLoggedIn: false }, phoneVerification: { isLoading: false } })
  })
})

describe('a new number', () => {
  test('that is refused has its event also when the page was left, and so has an open outcome', async () => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann' })
    readPageWith(() => 'PhoneUpdate')
    const asking = dispatch(validatePhoneUpdate(REFUSED_NUMBERS.voip))
    readPageWith(() => 'TaskList')
    expect((await asking).payload).toBeUndefined()
    expect(phone.events('Phone Update Invalid Phone Number')).toHaveLength(1)

    server.always('POST /user/verifyAndUpdateNumber', 'lost')
    server.always('GET /user', 'offline')
    await dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: TEXTED_CODE }))
    expect(phone.events('Update Phone Number Error')).toHaveLength(1)
  })

  test('whose person logs out meanwhile is no error', async () => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann' })
    server.always('*', 'silent')
    const calls = [dispatch(validatePhoneUpdate(NEW)), dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: '1' }))]
    await pause(50)
    await dispatch(logout({ isUserInitiated: true }))
    await Promise.all(calls)
    await pause(50)
    expect(phone.events('Twilio Error Create Phone Verification')).toEqual([])
    expect(phone.events('Update Phone Number Error')).toEqual([])
  })

  test('belongs to the account once its code has been typed', async () => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    await dispatch(validatePhoneUpdate(NEW))
    expect(state().phoneVerification).toMatchObject({ phoneNumber: NEW, verificationSent: true })

    await expect(dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: '0000' })).unwrap()).rejects.toBe(
      'Unable to update phone number. Please try again.',
    )
    expect(server.account('ann').user.phoneNumber).toBe(ANNS)
    expect(state().auth.mayHaveNewNumber).toBe(false)
    await dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: TEXTED_CODE })).unwrap()
    expect(state().auth.mayHaveNewNumber).toBe(true)
    await dispatch(getCurrentUser())

    expect(state().auth.currentUser.phoneNumber).toBe(NEW)
  })

  test.each([
    ['lost', 'fulfilled', NEW],
    ['offline', 'rejected', ANNS],
  ] as const)('whose confirmation is %s ends as the server has it', async (fault, requestStatus, phoneNumber) => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    await dispatch(validatePhoneUpdate(NEW))
    server.next('POST /user/verifyAndUpdateNumber', fault)

    const { meta } = await dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: TEXTED_CODE }))

    expect(meta).toMatchObject({ requestStatus })
    expect(state().auth.currentUser.phoneNumber).toBe(phoneNumber)
  })

  test.each(['ios', 'android'] as const)(
    'whose confirmation nobody has seen is confirmed by typing its code again (%s)',
    async (os) => {
      const { server, dispatch, state } = await startTestApp({ user: 'ann', os })
      await dispatch(validatePhoneUpdate(NEW))
      server.next('POST /user/verifyAndUpdateNumber', 'lost')
      const endOutage = server.always('GET /user', 400)
      const confirm = () => dispatch(verifyAndUpdateNumber({ phoneNumber: NEW, code: TEXTED_CODE }))
      await confirm()
      expect([state().modal.id, state().auth.mayHaveNewNumber]).toEqual(['OutcomeOpen', true])
      endOutage()

      await confirm()
      await dispatch(getCurrentUser())
      expect(state().phoneVerification.isPhoneVerified).toBe(true)
      expect(state().auth).toMatchObject({ currentUser: { phoneNumber: NEW }, mayHaveNewNumber: false })
    },
  )

  test.each([
    [EXAMPLES.ben.user.phoneNumber, 'phoneUpdateValidationError', undefined, 'Phone Update Blocked'],
    [REFUSED_NUMBERS.landline, 'invalidPhoneNumber', INVALID, 'Phone Update Invalid Phone Number'],
    [NEW, 'twilioError', NOT_SENT, 'Twilio Error Create Phone Verification'],
  ])('%s fails as %s', async (number, errorType, errorMessage, event) => {
    const { server, phone, dispatch, state } = await startTestApp({ user: 'ann' })
    if (number === NEW) server.next('POST /user/validatePhoneUpdate', 'offline')

    await expect(dispatch(validatePhoneUpdate(number)).unwrap()).rejects.toEqual({ errorType, errorMessage })

    expect(state().phoneVerification).toMatchObject({ errorType, verificationSent: false, isLoading: false })
    expect(phone.events(event)).toHaveLength(1)
    expect(server.texts).toEqual([])
  })
})
