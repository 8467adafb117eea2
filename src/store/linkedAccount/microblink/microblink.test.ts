import { expect, onTestFinished, test, vi } from 'vitest'
import { retailersOf } from '../../../../server/api/receipts'
import { REFUSED_REPEAT } from '../../../../server/faults'
import { linkedShop } from '../../../../simulator/linkedShop'
import { heldRetailers } from '../../../../simulator/modules/microblink'
import { startTestApp } from '../../../../simulator/startTestApp'
import { thisMonday } from '../../../utils/dates'
import { onFlash } from '../../../utils/flash'
import type { OS } from '../../../utils/platform'
import { logout } from '../../auth/authOperations'
import { fresh } from '../../freshFetch'
import { getIneligibleRetailers } from '../../retailerErrorExperiment/retailerErrorExperimentOperations'
import { getAppControls } from '../../zuvi/zuviOperations'
import { linkBonusOf } from '../linkBonus'
import {
  checkLinkHistory,
  getExtensionActivity,
  getLongSyncHistory,
  getReceiptSyncs,
  getRetailerChunkSizes,
  hasEarnedWeeklyBonuses,
} from '../linkedAccountOperations'
import { forceMicroblinkError } from '../linkedAccountSection'
import { RETAILER_BASE, statusBeforeLogin, today } from '../linkedRetailer'
import { restoreLinkedAccount } from '../restoreLinkedAccount'
import { restoreStaleSignIns } from '../restoreStaleSignIns'
import { backgroundSyncResult, syncReceipts } from '../syncOperations'
import { unlinkAccount, unlinkAll } from '../unlinkOperations'
import { linkAccount, linkExisting } from './loginOperations'
import { autoLinkFailedRetailers, linkRetailer, setRetailerLinkStatus } from './storedLoginOperations'

const retailer = 'amazon'
const REPAIR = 'POST /retailer-error-earnings/:retailer/weekly'
const SYNC = 'POST /receipts/sync/'
const userId = 1001

async function start(os: OS = 'android') {
  const app = await startTestApp({ user: 'ann', os })
  await Promise.all([app.dispatch(hasEarnedWeeklyBonuses()), app.dispatch(getLongSyncHistory())])
  const amazon = () => app.state().linkedAccount.linkedRetailers.amazon!
  const login = { retailer, userId, email: '', password: '', shouldAutoSync: os === 'ios', shouldShowWebView: true }
  return {
    ...app,
    amazon,
    link: () => app.dispatch(linkAccount({ ...login, previousStatus: amazon().status })),
    sync: (lookbackPeriod = 7) => app.dispatch(syncReceipts({ retailer, userId, lookbackPeriod, chunkMax: 730 })),
  }
}

test.each(['ios', 'android'] as const)(
  'a link on %s pays its bonus once; only iOS collects the history',
  async (os) => {
    const { link, amazon, state, phone, server } = await start(os)

    expect(await link().unwrap()).toEqual({ retailer, reward: 100 })
    expect(amazon()).toMatchObject({ status: 'LINKED', hasEarnedLinkBonus: true, hasDoneLongSync: os === 'ios' })
    expect(state().linkedAccount.isLoading).toBe(false)
    expect(phone.callsTo('Microblink.smoothSync')).toEqual(os === 'ios' ? [[730, retailer, 100001]] : [])
    await expect.poll(() => server.calls('POST /datalink/markAmazonLinkAsComplete')).toHaveLength(1)
    expect(await link().unwrap()).toEqual({ retailer, reward: 0 })
  },
)

test.each([
  { wasLinked: false, outcome: 'refused', status: 'UNLINKED', lastLoginFailureType: undefined },
  { wasLinked: true, outcome: 'refused', status: 'ERROR', lastLoginFailureType: 'MANUAL' },
  { wasLinked: true, outcome: 'closed', status: 'LINKED', lastLoginFailureType: 'NONE' },
])('a sign-in that is $outcome leaves the retailer $status', async ({ wasLinked, outcome, ...after }) => {
  const { link, amazon, phone } = await start()
  if (wasLinked) await link()
  phone.next('Microblink.webviewLoginToRetailer', outcome)
  await link()
  expect({ status: amazon().status, lastLoginFailureType: amazon().lastLoginFailureType }).toEqual(after)
})

test('a link that the server did not take is no link', async () => {
  const { link, amazon, server, phone } = await start('ios')
  server.next('POST /receipts/accountLink', 400)
  await expect(link().unwrap()).rejects.toBe('GENERIC_ERROR')
  expect(amazon().status).toBe('UNLINKED')
  expect(phone.setup.keychain.getItem('amazon_1001')).toBeNull()
  expect(phone.callsTo('Microblink.smoothSync')).toEqual([])
  expect(heldRetailers(phone).get()).toEqual([])

  await link()
  server.next('POST /receipts/accountLink', 400)
  await link()
  expect(amazon().status).toBe('LINKED')
  expect(heldRetailers(phone).get()).toEqual([retailer])
})

test.each(['ios', 'android'] as const)('on %s, a link whose answer is lost is a link', async (os) => {
  const { link, amazon, server, phone } = await start(os)
  server.next('POST /receipts/accountLink', 'lost')
  await link().unwrap()
  expect(amazon()).toMatchObject({ status: 'LINKED', hasEarnedLinkBonus: true })
  expect([heldRetailers(phone).get(), phone.callsTo('Microblink.smoothSync').length]).toEqual([
    [retailer],
    os === 'ios' ? 1 : 0,
  ])
})

test('only a first link whose report was refused may have arrived before', async () => {
  const { link, amazon, server, dispatch } = await start()
  await dispatch(checkLinkHistory())
  server.next('POST /receipts/accountLink', REFUSED_REPEAT)
  await link().unwrap()
  expect(amazon()).toMatchObject({ status: 'LINKED', hasEarnedLinkBonus: true })
  server.next('POST /receipts/accountLink', 400)
  await expect(link().unwrap()).rejects.toBe('GENERIC_ERROR')
})

test.each([true, false])('a refused link does not count because of a bonus paid long ago (%s)', async (isRead) => {
  const { link, amazon, server, dispatch } = await start()
  retailersOf(server.account('ann')).linked.push(retailer)
  if (isRead) await dispatch(checkLinkHistory())
  server.next('POST /receipts/accountLink', 400)
  await expect(link().unwrap()).rejects.toBe('GENERIC_ERROR')
  expect(amazon().status).toBe('UNLINKED')
})

test('a link whose credentials cannot be stored is a link all the same', async () => {
  const { link, amazon, phone } = await start()
  phone.next('SecureStorage.set', 'failure')
  await link().unwrap()
  expect([amazon().status, heldRetailers(phone).get()]).toEqual(['LINKED', [retailer]])
})

test('a link that may have been paid is told as open, and leaves no sign-in behind', async () => {
  const { link, amazon, state, server, phone } = await start()
  server.next('POST /receipts/accountLink', 'lost')
  server.next('GET /receipts/linkBonus/', 400)
  await link()
  expect([amazon().status, state().modal.id, heldRetailers(phone).get()]).toEqual(['UNLINKED', 'OutcomeOpen', []])
})

test('after a restart no login is still running', async () => {
  const { state } = await start()
  const linking = { status: 'LINKING', hasEverLinked: true } as const
  const repair = { id: 'run', previousStatus: 'ERROR' } as const
  const linkedRetailers = {
    amazon: linking,
    target: { ...linking, status: 'LOADING' as const },
    kroger: { ...linking, logins: [repair] },
    costco: { ...linking, logins: [{ id: 'run', hasSignedIn: true }] },
  }
  expect(restoreLinkedAccount({ ...state().linkedAccount, linkedRetailers }).linkedRetailers).toMatchObject({
    amazon: { status: 'UNLINKED' },
    target: { status: 'ERROR' },
    kroger: { status: 'ERROR', logins: undefined },
    costco: { status: 'ERROR' },
  })
})

test('an unlink that is cut short by a restart ends the link of a shop that has moved, too', async () => {
  const { state } = await start()
  const linkedRetailers = { amazon: { status: 'UNLINKED', isUnlinking: true }, target: { status: 'LINKED' } } as const
  const roverLinkedRetailers = { amazon: { status: 'LINKED' }, target: { status: 'ERROR', isUnlinking: true } } as const
  const stored = { ...state().linkedAccount, linkedRetailers, roverLinkedRetailers }
  const unlinked = { amazon: { status: 'UNLINKED' }, target: { status: 'UNLINKED' } }
  expect(restoreLinkedAccount(stored)).toMatchObject({ linkedRetailers: unlinked, roverLinkedRetailers: unlinked })
  const { shops } = restoreStaleSignIns({ ...state(), linkedAccount: stored }, 'withoutSection')
  expect(shops).toEqual(['amazon', 'target'])
})

test('a second login that is closed while the first is silent does not leave the retailer linking', async () => {
  const { link, amazon, phone } = await start()
  phone.next('Microblink.webviewLoginToRetailer', 'silence')
  phone.next('Microblink.webviewLoginToRetailer', 'closed')
  void link()
  await link()
  expect(amazon().status).toBe('UNLINKED')
})

test('a broken retailer with stored credentials is logged in again, but only once', async () => {
  const { link, dispatch, state, phone } = await start()
  const relogin = () => autoLinkFailedRetailers(dispatch, userId, state().linkedAccount.linkedRetailers)
  await link()
  await dispatch(linkRetailer({ retailer, userId, email: 'ann@example.com', password: 'secret' }))
  expect(await dispatch(setRetailerLinkStatus({ retailer, userId })).unwrap()).toEqual({ retailer, status: true })
  await relogin()

  dispatch(forceMicroblinkError({ retailer }))
  phone.next('Microblink.loginToRetailer', 'refused')
  await relogin()
  await relogin()
  expect(phone.callsTo('Microblink.loginToRetailer').map(([email]) => email)).toEqual(['ann@example.com'])
})

test('a silent partner is given up after the time that the server has set', async () => {
  const { link, sync, dispatch, state, server, phone } = await start()
  server.next('GET /app/controls', {
    status: 200,
    body: { minAppVersion: '1.0', linkTimeoutWindow: '0.0005', syncTimeoutWindow: 0.0005 },
  })
  await dispatch(getAppControls())
  phone.next('Microblink.webviewLoginToRetailer', 'silence')
  phone.next('Microblink.pullReceiptsForRetailer', 'silence')

  await expect(link().unwrap()).rejects.toBe('GENERIC_ERROR')
  await expect(sync().unwrap()).rejects.toBe(retailer)
  expect(phone.events('Retailer Login Timeout')).toHaveLength(1)
  expect(phone.events('Retailer Sync Timeout')).toHaveLength(1)
  expect(state().linkedAccount.isLoading).toBe(false)
})

test('repairing a broken retailer earns the week’s reward, which is then no longer on offer', async () => {
  const { link, amazon, dispatch, state } = await start()
  await link()
  dispatch(forceMicroblinkError({ retailer }))
  expect(amazon().status).toBe('ERROR')

  await link()
  await dispatch(getIneligibleRetailers())
  expect(state().retailerErrorExperiment).toMatchObject({
    ineligibleRetailers: [retailer],
    weeklyErrorEarnings: { amazon: { hasEarnedThisWeek: true } },
  })
})

test('damaged stored credentials fail the re-login without showing in an event', async () => {
  const { dispatch, amazon, phone } = await start()
  await dispatch(linkExisting({ userId, retailerKey: retailer, creds: '{"password":hunter2}' }))
  expect(amazon().lastLoginFailureType).toBe('AUTO')
  expect(JSON.stringify(phone.calls)).not.toContain('hunter2')
})

test('a sync posts batches of fifty and counts once', async () => {
  const { link, sync, amazon, dispatch, server, phone } = await start()
  await link()
  phone.next('Microblink.pullReceiptsForRetailer', 'receipts', 120)

  expect(await sync(365).unwrap()).toEqual({ retailer, pointsAwarded: 10, date: today() })
  expect(
    server
      .calls(SYNC)
      .map(({ body }) => (body.receipts as []).length)
      .sort(),
  ).toEqual([20, 50, 50])
  await dispatch(getLongSyncHistory())
  expect(amazon()).toMatchObject({
    status: 'LINKED',
    isSyncing: false,
    hasDoneLongSync: true,
    lastPointsAwardedDate: today(),
    longSyncs: [{ retailer }],
  })
  expect(amazon().hasDoneSecondLongSync).toBeUndefined()
})

test('a sync without receipts is reported all the same', async () => {
  const { link, sync, amazon, server, phone } = await start()
  await link()
  phone.next('Microblink.pullReceiptsForRetailer', 'none')
  await sync().unwrap()
  expect(amazon().lastPointsAwardedDate).toBe(thisMonday())
  await expect.poll(() => server.calls(SYNC)).toMatchObject([{ body: { receipts: [] } }])
})

test.each([
  ['lost', 3, 'LINKED', ''],
  ['lost', 60, 'LINKED', 'OutcomeOpen'],
  ['offline', 3, 'LINKED', 'OutcomeOpen'],
] as const)(
  'a sync whose answer is %s with %i receipts leaves the retailer %s, and its bonus paid',
  async (fault, count, status, dialog) => {
    const { link, sync, amazon, server, state, phone } = await start()
    await link()
    phone.next('Microblink.pullReceiptsForRetailer', 'receipts', count)
    server.next(SYNC, fault)
    await sync()
    expect([amazon().status, amazon().isSyncing, state().modal.id]).toEqual([status, false, dialog])
  },
)

test('one refused batch breaks the retailer and is said, and the next good sync mends it', async () => {
  const { link, sync, amazon, state, server } = await start()
  await link()
  server.next(SYNC, 400)
  await expect(sync().unwrap()).rejects.toBe(retailer)
  expect(amazon()).toMatchObject({ status: 'ERROR', isSyncing: false })
  expect(state().modal.id).toBe('SyncingReceiptModalNew')

  await sync()
  expect(amazon().status).toBe('LINKED')
})

test('receipts from the background are uploaded, also when the battery cannot be read', async () => {
  const { link, dispatch, amazon, server, phone } = await start()
  await link()
  const delivery = { retailer, receipts: [{ total: 1 }], userId, sessionId: 's' }
  server.next('POST /Live/receipt-upload', 400)
  await dispatch(backgroundSyncResult(delivery))
  expect(amazon().lastSyncType).toBeUndefined()

  phone.next('Battery.batteryLevel', 'failure')
  await dispatch(backgroundSyncResult(delivery))
  expect(amazon()).toMatchObject({ lastSyncType: 'BACKGROUND', lastRefreshDate: today() })
  expect(phone.events('Retailer Background Sync Queue Result')).toMatchObject([
    { result: 'FAILURE' },
    { result: 'SUCCESS' },
  ])
})

test.each([
  ['done', 'UNLINKED'],
  ['false', 'ERROR'],
  ['failure', 'ERROR'],
])('an unlink that ends with %s leaves the retailer %s', async (outcome, status) => {
  const { link, dispatch, amazon, state, phone } = await start()
  await link()
  phone.next('Microblink.unlinkRetailer', outcome)
  const onComplete = vi.fn()
  const onFailure = vi.fn()
  onTestFinished(onFlash(onFailure))
  await dispatch(unlinkAccount({ retailer, onComplete }))
  expect(amazon().status).toBe(status)
  expect(onFailure).toHaveBeenCalledTimes(outcome === 'done' ? 0 : 1)
  expect(onComplete).toHaveBeenCalledTimes(outcome === 'done' ? 1 : 0)
  expect(linkBonusOf(state(), retailer, { evenIfLinkedBefore: true, usualBonus: 50 })).toBe(0)
})

test('an unlink that Microblink never answers ends, and its dialog closes', async () => {
  const { link, dispatch, amazon, state, phone } = await start()
  await link()
  phone.next('Microblink.unlinkRetailer', 'silence')
  vi.useFakeTimers()
  void dispatch(unlinkAccount({ retailer }))
  await vi.advanceTimersByTimeAsync(30_000)
  expect([amazon().status, state().modal.id]).toEqual(['ERROR', ''])
})

test('the receipts of a sync stay on the phone when the shop is unlinked while they are pulled', async () => {
  const { link, sync, dispatch, amazon, state, server, phone } = await start()
  await link()
  phone.listen<{ name: string }>('Phone.call', ({ name }) => {
    if (name.endsWith('pullReceiptsForRetailer')) dispatch(unlinkAccount.fulfilled(retailer, 'unlink', { retailer }))
  })
  await sync()
  expect(server.calls(SYNC)).toEqual([])
  expect(amazon()).toMatchObject({ status: 'UNLINKED', isSyncing: false })
  expect(state().modal.id).not.toMatch(/Syncing/)
})

test('a repair that is tried again while the first try hangs earns the week’s reward too', async () => {
  const { dispatch, amazon, phone, server } = await start()
  dispatch(linkedShop(retailer))
  dispatch(forceMicroblinkError({ retailer }))
  phone.next('Microblink.webviewLoginToRetailer', 'silence')
  for (let tries = 0; tries < 2; tries++) {
    const login = { retailer, userId, email: '', password: '', shouldAutoSync: false, shouldShowWebView: true }
    void dispatch(linkAccount({ ...login, previousStatus: statusBeforeLogin(amazon()) }))
  }
  await expect.poll(() => amazon().status).toBe('LINKED')
  expect(server.calls(REPAIR)).toHaveLength(1)
})

test.each([200, 400, 500])('a sync that ends with %i after an unlink changes and says nothing', async (status) => {
  const { link, sync, dispatch, amazon, state, server } = await start()
  await link()
  const answer = server.hold(SYNC)
  server.next(SYNC, { status, body: { pointsAwarded: 0 } })
  const syncing = sync()
  await expect.poll(() => server.calls(SYNC)).toHaveLength(1)
  await dispatch(unlinkAccount({ retailer }))
  answer()
  await syncing
  expect(amazon()).toMatchObject({ status: 'UNLINKED', isSyncing: false })
  expect(state().modal.id).not.toMatch(/Syncing|Open/)
})

test.each(['CREDENTIALS_ERROR', undefined] as const)(
  'a repair that fails (%s) after its link was removed leaves nothing to repair',
  async (code) => {
    const { dispatch, amazon } = await start()
    const sdk = { email: '', password: '', shouldAutoSync: false, shouldShowWebView: true }
    const login = { ...sdk, retailer, userId, previousStatus: 'ERROR' as const }
    dispatch(linkAccount.pending('run', login))
    await dispatch(unlinkAccount({ retailer }))
    dispatch(linkAccount.rejected(null, 'run', login, code))
    expect(amazon().status).toBe('UNLINKED')
  },
)

test.each([200, 400])(
  'a sync that ends with %i after its shop was linked anew leaves the new link alone',
  async (status) => {
    const { link, sync, dispatch, amazon, server, phone } = await start()
    await link()
    phone.next('Microblink.pullReceiptsForRetailer', 'late')
    const syncing = sync()
    await dispatch(unlinkAccount({ retailer }))
    await link()
    server.next(SYNC, { status, body: { pointsAwarded: 0 } })
    phone.emit('Phone.lateAnswers')
    await syncing
    expect(amazon()).toMatchObject({ status: 'LINKED', isSyncing: false })
  },
)

test('a log-out that does not wait still leaves no sign-in with Microblink', async () => {
  const { link, dispatch, state, phone } = await start()
  await link()
  heldRetailers(phone).add('walgreens')
  const before = phone.callsTo('Microblink.unlinkRetailer').length
  dispatch(unlinkAll())
  await dispatch(logout({ isUserInitiated: true }))
  expect(phone.callsTo('Microblink.unlinkRetailer')).toHaveLength(before + 46)
  expect(heldRetailers(phone).get()).toEqual([])
  expect(state().linkedAccount.linkedRetailers).toEqual(RETAILER_BASE)
})

test('a sign-in that ends only after a log-out is not left to the next person', async () => {
  const { link, dispatch, phone, signIn } = await start()
  phone.next('Microblink.webviewLoginToRetailer', 'late')
  void link()
  await expect.poll(() => phone.callsTo('Microblink.webviewLoginToRetailer')).toHaveLength(1)
  await dispatch(logout({ isUserInitiated: false }))
  await signIn('ben')
  const removals = phone.callsTo('Microblink.unlinkRetailer').length
  phone.emit('Phone.lateAnswers')
  await expect.poll(() => phone.callsTo('Microblink.unlinkRetailer').length).toBeGreaterThan(removals)
  expect(heldRetailers(phone).get()).toEqual([])
})

test('what the server knows of a retailer reaches its record', async () => {
  const { dispatch, amazon, state, server } = await start()
  const extensionRewardTime = '2025-01-01T00:00:00.000Z'
  Object.assign(retailersOf(server.account('ann')), {
    linked: [retailer],
    syncs: [{ retailer, week: thisMonday() }],
    extensionRewardTime,
  })
  await Promise.all([
    dispatch(checkLinkHistory()),
    dispatch(hasEarnedWeeklyBonuses()),
    dispatch(getRetailerChunkSizes()),
    dispatch(getExtensionActivity()),
  ])

  expect(amazon()).toMatchObject({ hasEverLinked: true, hasEarnedLinkBonus: true, hasEarnedWeeklyBonus: true })
  expect(state().linkedAccount).toMatchObject({
    chunkSizes: { amazon: 60 },
    lastExtensionActiveDate: extensionRewardTime,
    linkedRetailers: { target: { hasEarnedWeeklyBonus: false } },
  })

  server.next('GET /receipts/chunkSizes', 400)
  server.next('GET /webextension/activity', { status: 200, body: {} })
  await Promise.all([dispatch(fresh(getRetailerChunkSizes())), dispatch(fresh(getExtensionActivity()))])
  expect(state().linkedAccount).toMatchObject({ chunkSizes: { amazon: 60 }, lastExtensionActiveDate: null })

  expect(await dispatch(getReceiptSyncs({ retailer, page: 1 })).unwrap()).toHaveLength(1)
  expect(await dispatch(getReceiptSyncs({ retailer, page: 2 })).unwrap()).toEqual([])
})
