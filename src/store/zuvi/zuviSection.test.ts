import { expect, test } from 'vitest'
import { controlsOf } from '../../../server/api/app'
import { startTestApp } from '../../../simulator/startTestApp'
import { timeoutOf } from '../../api/records/appControls'
import { MINUTE } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { getAppControls } from './zuviOperations'

test('maintenance reaches somebody who is logging out, and stays through a failed fetch', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  controlsOf(server.accounts).appMaintenanceEnabled = true
  await Promise.all([dispatch(getAppControls()), dispatch(logout({ isUserInitiated: true }))])

  server.next('GET /app/controls', 'html')
  await dispatch(getAppControls())

  expect(state().zuvi.controls.appMaintenanceEnabled).toBe(true)
})

test('an answer replaces the controls whole, without switches of the wrong type', async () => {
  const { server, dispatch, state } = await startTestApp()
  await dispatch(getAppControls())
  const body = { appMaintenanceEnabled: 'false', minAppVersion: 6, linkTimeoutWindow: '15' }
  server.next('GET /app/controls', { status: 200, body })

  await dispatch(getAppControls())

  expect(state().zuvi.controls).toEqual({ linkTimeoutWindow: '15' })
})

test.each([
  ['15', 15],
  [0.5, 0.5],
  [0, 20],
  ['soon', 20],
  [undefined, 20],
])('a time window of %j lasts %d minutes', (window, minutes) => {
  expect(timeoutOf(window)).toBe(minutes * MINUTE)
})
