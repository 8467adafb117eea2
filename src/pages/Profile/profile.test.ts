import { expect, test, vi } from 'vitest'
import { deviceOf } from '../../../server/api/session'
import { PUSH_TOKEN } from '../../../simulator/device/pushMessaging'
import { heldInboxes, heldRetailers } from '../../../simulator/modules/microblink'
import { heldConnections } from '../../../simulator/partners/rover'
import { startTestApp, storedTokens } from '../../../simulator/startTestApp'
import { addLocationVideoReward } from '../../store/video/videoSection'
import { deleteAndLogOut } from './accountDeletion'
import { enableNotifications } from './notifications'

test.each([
  ['allowed', true],
  ['refused', false],
  ['failure', false],
])('after the answer "%s" notifications count as enabled: %s; the token is sent anyway', async (answer, isEnabled) => {
  const { dispatch, phone, server } = await startTestApp({ user: 'ann' })
  phone.next('PushMessaging.requestPermission', answer)

  expect(await dispatch(enableNotifications())).toBe(isEnabled)

  await vi.waitFor(() => expect(deviceOf(server.account('ann'))).toMatchObject({ fcmToken: PUSH_TOKEN }))
  expect(phone.events('EnableNotifications getToken')).toHaveLength(1)
  expect(JSON.stringify(phone.events('EnableNotifications getToken'))).not.toContain(PUSH_TOKEN)
})

test.each([
  ['works', undefined, undefined],
  ['is refused', 400, expect.stringContaining('was not deleted')],
  ['meets a session that is gone', 401, expect.stringContaining("couldn't confirm")],
  ['finds no account', 404, expect.stringContaining("couldn't confirm")],
  ['times out at a gateway', 504, expect.stringContaining("couldn't confirm")],
  ['gets no usable answer', 'offline', expect.stringContaining("couldn't confirm")],
] as const)('a deletion that %s signs the user out and tells the truth', async (_, fault, message) => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  if (fault) server.always('DELETE /user', fault)

  await dispatch(deleteAndLogOut())

  expect(state().auth.isLoggedIn).toBe(false)
  expect(await storedTokens()).toEqual([])
  expect(state().modal.modalProps).toEqual({ errorMessage: message })
})

test('a deleted account leaves no sign-in with either receipt partner, and nothing in the storage', async () => {
  const { dispatch, phone, persistor } = await startTestApp({ user: 'ann' })
  heldRetailers(phone).add('walgreens')
  heldInboxes(phone).add('ann@gmail.example')
  heldConnections(phone).set([{ merchantId: 101, account: 'ann', password: 'secret' }])
  dispatch(addLocationVideoReward({ date: new Date().toISOString(), merchantName: 'Corner Café' }))
  await persistor.flush()
  expect(phone.setup.disk.getItem('root')).toContain('Corner Café')

  await dispatch(deleteAndLogOut())

  const held = () => [...heldRetailers(phone).get(), ...heldInboxes(phone).get(), ...heldConnections(phone).get()]
  await expect.poll(held).toEqual([])
  await persistor.flush()
  expect(phone.setup.disk.getItem('root')).not.toContain('Corner Café')
})

test('an account that was not deleted keeps its inboxes', async () => {
  const { dispatch, phone, server } = await startTestApp({ user: 'ann' })
  heldInboxes(phone).add('ann@gmail.example')
  server.always('DELETE /user', 400)
  await dispatch(deleteAndLogOut())
  expect(phone.callsTo('Microblink.unlinkEmailAccount')).toEqual([])
})
