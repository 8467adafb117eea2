import { expect, test, vi } from 'vitest'
import { linkedShop } from '../../../../simulator/linkedShop'
import { heldRetailers } from '../../../../simulator/modules/microblink'
import { sampleReceipts } from '../../../../simulator/receipts'
import { startTestApp } from '../../../../simulator/startTestApp'
import { analytics } from '../../../analytics/analytics'
import { updateExperimentV2 } from '../../../store/experiment/experimentSection'
import { roverLogin } from '../../../store/linkedAccount/rover/roverLogin'
import { configureRover } from '../../../store/linkedAccount/rover/roverSession'
import { removeStaleSignIns } from '../../../store/linkedAccount/staleSignIns'
import { unlinkAccount } from '../../../store/linkedAccount/unlinkOperations'
import { getRetailerId } from '../../../utils/retailers/retailerIds'
import { pause } from '../../../utils/time'
import { listenForReceipts } from './receiptEvents'

const UPLOAD = 'POST /Live/receipt-upload'
const AMAZON = String(getRetailerId('amazon'))
const sessionId = 's1'

async function startListening(options: Parameters<typeof startTestApp>[0] = { user: 'ann' }) {
  const app = await startTestApp(options)
  listenForReceipts(app.dispatch)
  const uploads = () => app.server.calls(UPLOAD).map(({ body }) => body)
  return { ...app, uploads, amazon: () => app.state().linkedAccount.linkedRetailers.amazon }
}

test('receipts of an unknown retailer still go up, and analytics learns only their number', async () => {
  const { phone, dispatch, uploads } = await startListening()
  await dispatch(removeStaleSignIns())
  const receipts = sampleReceipts(2)
  phone.emit('Microblink.onBackgroundReceiptSync', { receipts, retailer: 424242, sessionId })

  await vi.waitFor(() =>
    expect(uploads()).toMatchObject([{ receipts, retailerName: 'unknown_retailer', userId: 1001 }]),
  )
  expect(phone.events('Background sync resolves with unknown retailer id')).toMatchObject([
    { retailer: 424242, receipts: 2, sessionId },
  ])
})

test('without a user nothing goes up, and the event holds only the number of receipts', async ({ onTestFinished }) => {
  // Without a user no event reaches a sink, so spy on the tracking call instead.
  const track = vi.spyOn(analytics, 'trackWithProperties')
  onTestFinished(() => track.mockRestore())
  const { phone } = await startListening({})
  phone.emit('Microblink.onBackgroundReceiptSync', { receipts: sampleReceipts(3), retailer: AMAZON, sessionId })

  expect(track.mock.calls).toEqual([
    ['Background sync resolves before user id available', { retailer: 'amazon', receipts: 3, sessionId }],
  ])
})

test.each([
  ['receipts', sampleReceipts(2), 2, false],
  ['an empty list', [], 0, true],
  ['one empty record', [{}], 0, true],
])(
  'a history delivery of %s goes up, and only an empty one ends the history',
  async (_, receipts, receiptCount, ends) => {
    const { phone, dispatch, uploads, amazon } = await startListening()
    dispatch(linkedShop('amazon'))
    phone.emit('Microblink.onSmoothSyncReceipt', { receipts, retailer: AMAZON, sessionId, ordersRemainingInAccount: 4 })

    await vi.waitFor(() => expect(uploads()).toMatchObject([{ receipts, retailerName: 'amazon' }]))
    expect(phone.events('Smooth Sync Callback')).toMatchObject([{ receiptCount, ordersRemainingInAccount: 4 }])
    expect(!!amazon()?.finishedSmoothHistorical).toBe(ends)
    expect(amazon()?.numberOfTimesMicroblinkReturnsZero ?? 0).toBe(Number(ends))
  },
)

test('a shop that Rover is to serve earns through Microblink until Rover has signed in to it', async () => {
  const { phone, dispatch, state, uploads, amazon } = await startListening()
  const value = { retailers: ['amazon'] }
  const deliver = () =>
    phone.emit('Microblink.onBackgroundReceiptSync', { receipts: sampleReceipts(2), retailer: AMAZON, sessionId })
  await dispatch(configureRover())
  dispatch(linkedShop('amazon'))
  heldRetailers(phone).add('amazon')
  dispatch(updateExperimentV2({ experimentName: 'ROVER_RETAILERS_IOS', name: 'test', value }))
  const login = () => dispatch(roverLogin(state().linkedAccount.roverLinkedRetailers.amazon!, undefined, () => {}))

  phone.next('Rover.collect', 'cancelled')
  await login()
  await expect.poll(() => phone.events('Rover Collect Cancelled')).toHaveLength(1)
  deliver()
  await expect.poll(uploads).toHaveLength(1)

  vi.setSystemTime(Date.now() + 5000)
  await login()
  await expect.poll(() => heldRetailers(phone).get()).toEqual([])
  expect(amazon()?.status).toBe('UNLINKED')
  deliver()
  await pause(50)
  expect(uploads()).toHaveLength(1)
})

test('a failure that arrives after an unlink leaves nothing to repair', async () => {
  const { phone, dispatch, amazon } = await startListening()
  dispatch(unlinkAccount.fulfilled('amazon', 'request', { retailer: 'amazon' }))
  phone.emit('Microblink.onBackgroundReceiptSyncFailure', { retailer: AMAZON, error: 'Signed out', error_code: 7 })

  expect(phone.events('Background sync failed')).toHaveLength(1)
  expect(amazon()?.status).toBe('UNLINKED')
})

test('a failure for an unknown retailer is reported and changes nothing', async () => {
  const { phone, state } = await startListening()
  const before = state()
  phone.emit('Microblink.onBackgroundReceiptSyncFailure', { retailer: 424242, error: 'Signed out', error_code: 7 })

  expect(phone.events('Background sync failed')).toMatchObject([{ retailer: 'unknown_retailer', error_code: 7 }])
  expect(phone.events('Background sync failed with unknown retailer id')).toMatchObject([{ retailer: 424242 }])
  expect(state()).toBe(before)
})

test.each([
  ['done', 'success', {}],
  ['false', 'failed', { unlinkError: 'no result' }],
  ['failure', 'failed', { unlinkError: expect.stringContaining('unlinkRetailer failed') }],
])(
  'a failing retailer that Rover serves is unlinked from Microblink (%s), then marked',
  async (outcome, word, report) => {
    const { phone, dispatch, amazon } = await startListening()
    dispatch(
      updateExperimentV2({ experimentName: 'ROVER_RETAILERS_IOS', name: 'test', value: { retailers: ['amazon'] } }),
    )
    const before = amazon()
    phone.next('Microblink.unlinkRetailer', outcome)
    phone.emit('Microblink.onBackgroundReceiptSyncFailure', { retailer: AMAZON, error: 'Signed out', error_code: 7 })
    expect(amazon()).toBe(before)

    await vi.waitFor(() => expect(amazon()).toMatchObject({ status: 'UNLINKED', lastLoginFailureType: 'NONE' }))
    await vi.waitFor(() =>
      expect(phone.events(`Microblink unlink after background error ${word}`)).toMatchObject([report]),
    )
    expect(phone.callsTo('Microblink.unlinkRetailer')).toEqual([['amazon', Number(AMAZON)]])
  },
)
