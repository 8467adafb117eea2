import { expect, test } from 'vitest'
import type { Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import { logout } from '../auth/authOperations'
import { reportNameSubmitted, saveNameAndEmail } from './nameAndEmail'

test("somebody else's e-mail address is refused in a dialog", async () => {
  const { dispatch, state, phone } = await startTestApp({ user: 'cleo' })
  expect(await dispatch(saveNameAndEmail({ email: 'ann@example.com' }))).toBe(false)
  expect(state().modal.modalProps).toEqual({ errorMessage: expect.stringContaining('already in use') })
  expect(phone.events('[Onboarding] Submit Name and Email')).toEqual([])
})

test.each<Fault>(['offline', 429, { status: 403, body: '<html>Blocked</html>' }])(
  'an e-mail address that meets %j is not called taken',
  async (fault) => {
    const { dispatch, state, server, phone } = await startTestApp({ user: 'cleo' })
    server.always('POST /user/update', fault)
    expect(await dispatch(saveNameAndEmail({ email: 'cleo@example.com' }))).toBe(false)
    expect(state().modal.id).toBe('')
    expect(phone.events('[Onboarding] Duplicate Email Error')).toEqual([])
  },
)

test('who logs out while the name is being saved is shown no error', async () => {
  const { dispatch, state, server, phone } = await startTestApp({ user: 'cleo' })
  server.hold('POST /user/update')
  const saving = dispatch(saveNameAndEmail({ firstName: 'Cleo' }))
  await dispatch(logout({ isUserInitiated: true }))
  expect(await saving).toBe(false)
  expect(state().modal.id).toBe('')
  expect(phone.events('[Onboarding] Duplicate Email Error')).toEqual([])
})

test.each([
  { os: 'ios', prompts: 1 },
  { os: 'android', prompts: 0 },
] as const)('on $os the ids reach the server even when the partners fail', async ({ os, prompts }) => {
  const { dispatch, server, phone } = await startTestApp({ user: 'cleo', os })
  phone.next('FirebaseAnalytics.measureConversion', 'failure')
  phone.next('Tracking.requestTracking', 'failure')
  await dispatch(reportNameSubmitted('cleo@example.com'))
  expect(phone.events('Onboarding Requst App Tracking Transparency Failed')).toHaveLength(prompts)
  expect(server.calls('POST /notification/storeADID')).toHaveLength(1)
})
