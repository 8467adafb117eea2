import { expect, test } from 'vitest'
import { pointsMapOf } from '../../../server/api/app'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { INITIAL_POINTS_MAP } from '../../api/records/defaults'
import { logout } from '../auth/authOperations'
import { getPointsSystemMap } from './pointsSystemOperations'
import { amountOf } from './pointsSystemRules'

test('the points table outlives an empty answer and a restart, but not a log-out', async () => {
  const { server, dispatch, persistor } = await startTestApp({ user: 'ann' })
  await dispatch(getPointsSystemMap())
  server.next('GET /user/pointsMap', 'empty')
  await dispatch(getPointsSystemMap())
  await persistor.flush()

  const restarted = await startStore()
  expect(restarted.state().pointsSystem.pointsSystemMap).toEqual(pointsMapOf(server.accounts))

  await restarted.dispatch(logout({ isUserInitiated: true }))
  expect(restarted.state().pointsSystem.pointsSystemMap).toEqual(INITIAL_POINTS_MAP)
})

test('amounts arrive as numbers, and one that is left out is absent only where screens have a fallback', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPointsSystemMap())
  const body = { retailer_weekly: '25', transaction: { '$100+': '40' }, email_sync: null, scan_volume_bonus: 5 }
  server.next('GET /user/pointsMap', { status: 200, body })

  await dispatch(getPointsSystemMap())

  const map = state().pointsSystem.pointsSystemMap
  expect(map).toMatchObject({
    retailer_weekly: 25,
    transaction: { '< $10': 0, '$100+': 40 },
    email_sync: 0,
    scan_volume_bonus: { COMBINED_GRADUAL_BONUS: 0 },
  })
  expect(map).not.toHaveProperty('chatgpt_weekly')
})

test('an amount of 0 or none is 0, but unknown until the table has been read', async () => {
  const { server, dispatch, state, persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  expect(amountOf((await startStore()).state(), 'retailer_weekly')).toBeUndefined()

  server.next('GET /user/pointsMap', { status: 200, body: { retailer_weekly: 0, link_bank_account: 300 } })
  await dispatch(getPointsSystemMap())
  await persistor.flush()

  for (const known of [state(), (await startStore()).state()]) {
    expect(amountOf(known, 'retailer_weekly')).toBe(0)
    expect(amountOf(known, 'googlefit_weekly')).toBe(0)
  }
})
