import { expect, test, vi } from 'vitest'
import { heldConnections } from '../../../simulator/partners/rover'
import { startTestApp } from '../../../simulator/startTestApp'
import { setupRoverBackgroundCollection } from '../../background/roverBackgroundCollection'
import { logout } from '../auth/authOperations'
import { roverLoginSuccess } from './linkedAccountSection'
import { roverLogin } from './roverLogin'
import { autoRoverCollect, manualRoverCollect } from './roverOperations'
import { configureRover, logoutAll } from './roverSession'

const retailer = 'door_dash'
const connection = { merchantId: 504, account: 'ann', password: 'secret' }

async function start(experiments = {}) {
  const app = await startTestApp({ user: 'ann', experiments })
  await app.dispatch(configureRover())
  const record = () => app.state().linkedAccount.roverLinkedRetailers[retailer]!
  const pages = { showWaiting: vi.fn(), leaveWaiting: vi.fn() }
  return { ...app, record, pages, login: () => app.dispatch(roverLogin(record(), undefined, pages)) }
}

test('a login links the retailer and uploads its receipts; the next start keeps the link', async () => {
  const { login, record, pages, dispatch, server, phone } = await start()
  await login()
  await expect.poll(() => record().furthestBack).toBeDefined()
  await dispatch(configureRover())

  expect(pages.showWaiting).toHaveBeenCalledWith({ retailer, reward: 0 })
  expect(record()).toMatchObject({ status: 'LINKED', merchantId: 504, finishedSmoothHistorical: true })
  expect(record()).not.toHaveProperty('logoDark')
  expect(server.calls('POST /Live/rover-collect')).toMatchObject([{ body: { retailerName: retailer, userId: 1001 } }])
  expect(phone.setup.keychain.getItem('doordash_1001')).toContain('simulated-password')
  expect(JSON.stringify(phone.calls)).not.toContain('simulated-password')
})

test.each([
  { outcome: 'cancelled', cohort: 'control', event: 'Rover Collect Cancelled', status: 'LINKED' },
  { outcome: 'error', cohort: 'control', event: 'Rover Login and Collect Error', status: 'ERROR' },
  { outcome: 'error', cohort: 'on', event: 'Rover Login and Collect Error', status: 'LINKED' },
  { outcome: 'interactionRequired', cohort: 'on', event: 'Rover User Facing Error', status: 'ERROR' },
])(
  'a login that ends with $outcome leaves it $status with selective errors $cohort',
  async ({ outcome, cohort, event, status }) => {
    const { login, record, pages, dispatch, phone } = await start({ ROVER_ERROR_HANDLING_SELECTIVE: cohort })
    dispatch(roverLoginSuccess({ retailer, account: 'ann' }))
    phone.next('Rover.collect', outcome)
    await login()
    await expect.poll(() => phone.events(event)).toHaveLength(1)
    expect(record().status).toBe(status)
    expect(pages.leaveWaiting).toHaveBeenCalledTimes(outcome === 'cancelled' ? 1 : 0)
  },
)

test('a login that ends after the log-out brings nothing back', async () => {
  const { login, dispatch, state, server, phone } = await start()
  await login()
  await dispatch(logout({ isUserInitiated: true }))
  await expect.poll(() => heldConnections(phone).get()).toHaveLength(1)
  expect(state().linkedAccount.roverLinkedRetailers).toEqual({})
  expect(server.calls('POST /receipts/accountLink')).toEqual([])
})

test('batches move the marks only outwards', async () => {
  const { dispatch, record } = await start()
  for (const date of ['2025-02-01', '2025-03-01', '2025-01-01', '2025-02-15'])
    await dispatch(autoRoverCollect({ retailer, receipts: [], date }))
  expect(record()).toMatchObject({ lastRefreshDate: '2025-03-01', furthestBack: '2025-01-01' })
})

test('a manual collection shows the reward that the server gave', async () => {
  const { dispatch } = await start()
  const callback = vi.fn()
  await dispatch(manualRoverCollect({ retailer, results: [], callback }))
  await dispatch(manualRoverCollect({ retailer, results: [], callback }))
  expect(callback.mock.calls).toEqual([[5], [0]])
})

test('logging out removes every account, also when one removal fails', async () => {
  const { phone } = await start()
  heldConnections(phone).set([connection, { ...connection, merchantId: 101 }])
  phone.next('Rover.remove', 'failure')
  await logoutAll()
  expect(heldConnections(phone).get()).toEqual([connection])
  expect(phone.events('Rover Logout All Error')).toHaveLength(1)
})

test('a background session uploads what it collects and marks an account that needs its user', async () => {
  const { store, persistor, dispatch, record, server, phone } = await start()
  dispatch(roverLoginSuccess({ retailer, account: 'ann' }))
  heldConnections(phone).set([connection, { ...connection, merchantId: 101 }])
  setupRoverBackgroundCollection(store, persistor)
  phone.next('Rover.collect', 'interactionRequired')
  phone.emit('Rover.backgroundSessionStarts')

  await expect.poll(() => phone.events('[Background] Rover Receipt Processing Success')).toHaveLength(1)
  expect(server.calls('POST /Live/rover-collect')).toMatchObject([{ body: { retailerName: 'walmart', userId: 1001 } }])
  expect(record().status).toBe('ERROR')
  expect(phone.callsTo('Rover.collect')[0][0]).toMatchObject({
    userId: '1001',
    allowUserInteractionRequired: false,
    fromDate: expect.stringMatching(/:\d\dZ$/),
  })
})
