import { expect, test } from 'vitest'
import { retailersOf } from '../../../server/api/receipts'
import { heldRetailers } from '../../../simulator/modules/microblink'
import { listenForReceipts } from '../../pages/Home/sessionEffects/receiptEvents'
import { getRetailerId } from '../../utils/retailers/retailerIds'
import { pause } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { statusBeforeLogin } from '../linkedAccount/linkedRetailer'
import { linkAccount } from '../linkedAccount/microblink/loginOperations'
import { removeStaleSignIns } from '../linkedAccount/staleSignIns'
import { syncReceipts } from '../linkedAccount/syncOperations'
import { unlinkAccount, unlinkAll } from '../linkedAccount/unlinkOperations'
import { getAppControls } from '../zuvi/zuviOperations'
import { FAULTS, PEOPLE, startWorld } from './world.testSetup'

const { RANDOM_SEED = '1', RANDOM_RUNS = '10' } = process.env
const STEPS = 40
const retailer = 'target'
const CALLS = ['POST /receipts/accountLink', 'POST /receipts/sync/', 'GET /receipts/linkBonus/']

/** One shop, whose links, syncs, unlinks and log-outs cross as they like: no step waits for what is running. */
async function startShop(seed: number) {
  const world = await startWorld(seed)
  const { server, phone, happens, oneOf } = world
  const running = new Set<Promise<unknown>>()
  const signInPages: { person: string; answer: (outcome: string) => void }[] = []
  let recoveries: (() => void)[] = []
  /** Who has signed in last. */
  let owner = ''

  phone.setup.show = () =>
    new Promise((resolve) =>
      signInPages.push({ person: world.person, answer: (outcome) => resolve({ outcome, data: undefined }) }),
    )
  // So short that a sign-in often works only after its time is up.
  const controls = { minAppVersion: '1.0', linkTimeoutWindow: oneOf([0.0005, 20]) }
  server.next('GET /app/controls', { status: 200, body: controls })
  await world.app.dispatch(getAppControls())
  let stopListening = listenForReceipts(world.app.dispatch)

  const shop = () => world.app.state().linkedAccount.linkedRetailers[retailer]!
  const isHeld = () => heldRetailers(phone).get().includes(retailer)
  function run(work: Promise<unknown>) {
    running.add(work)
    void work.finally(() => running.delete(work))
  }

  const userId = () => world.account().user.id
  function link() {
    const login = {
      retailer,
      userId: userId(),
      email: '',
      password: '',
      shouldAutoSync: false,
      shouldShowWebView: true,
    }
    run(world.app.dispatch(linkAccount({ ...login, previousStatus: statusBeforeLogin(shop()) })))
  }
  function signIn() {
    const [page] = signInPages.splice(signInPages.indexOf(oneOf(signInPages)), 1)
    const outcome = oneOf(['linked', 'linked', 'refused', 'closed'])
    world.steps.push(`${page.person}'s page: ${outcome}`)
    if (outcome === 'linked') owner = page.person
    page.answer(outcome)
  }
  const unlink = () => run(world.app.dispatch(unlinkAccount({ retailer })))
  const sync = () =>
    run(world.app.dispatch(syncReceipts({ retailer, userId: userId(), lookbackPeriod: 7, chunkMax: 730 })))
  const visitHome = () => run(world.app.dispatch(removeStaleSignIns()))

  const collection = { retailer: getRetailerId(retailer), sessionId: 's' }
  const deliver = () => phone.emit('Microblink.onBackgroundReceiptSync', { ...collection, receipts: [{ owner }] })
  const failToCollect = () => phone.emit('Microblink.onBackgroundReceiptSyncFailure', { ...collection, error: '' })

  async function leave() {
    if (happens(0.5)) void world.app.dispatch(unlinkAll())
    else await world.app.dispatch(logout({ isUserInitiated: false }))
    await world.signInAs(oneOf(PEOPLE))
  }
  async function restart() {
    stopListening()
    signInPages.length = 0
    await world.restart()
    stopListening = listenForReceipts(world.app.dispatch)
  }

  const failPartner = () =>
    phone.next(oneOf(['Microblink.unlinkRetailer', 'Microblink.pullReceiptsForRetailer']), 'failure')
  const failServer = () => recoveries.push(server.always(oneOf(CALLS), oneOf([...FAULTS, 'twice'])))
  const delayServer = () => recoveries.push(server.hold(oneOf(CALLS)))
  function recover() {
    for (const end of recoveries) end()
    recoveries = []
  }

  async function step() {
    const { status, isSyncing } = shop()
    const deed = oneOf([
      ...[link, link, visitHome, failPartner, failServer, delayServer, recover],
      ...(signInPages.length > 0 ? [signIn, signIn, signIn] : []),
      ...(status === 'UNLINKED' ? [] : [unlink]),
      ...(status === 'LINKED' && !isSyncing ? [sync, sync] : []),
      ...(isHeld() ? [deliver, failToCollect] : []),
      ...(happens(0.2) ? [leave, restart] : []),
    ])
    world.steps.push(`${status}: ${deed.name}`)
    await deed()
    if (happens(0.7)) await pause(oneOf([0, 2, 10, 30]))
  }

  /** Nothing fails or hangs any more, and whatever is running ends. */
  async function rest() {
    recover()
    while (running.size > 0 || signInPages.length > 0) {
      if (signInPages.length > 0) signIn()
      await pause(5)
    }
    phone.unplan('Microblink.unlinkRetailer')
    await world.app.dispatch(removeStaleSignIns())
  }

  return { world, shop, isHeld, step, rest, owner: () => owner }
}

test.each(Array.from({ length: Number(RANDOM_RUNS) }, (_, run) => Number(RANDOM_SEED) + run))(
  'whatever crosses, a shop is linked while its own person is signed in to it, and only then (seed %i)',
  async (seed) => {
    const { world, shop, isHeld, step, rest, owner } = await startShop(seed)
    try {
      for (let count = 0; count < STEPS; count++) await step()
      await rest()
      expect(isHeld() ? ['LINKED', 'ERROR'] : ['UNLINKED', 'ERROR']).toContain(shop().status)
      expect(shop().isSyncing ?? false).toBe(false)
      if (isHeld()) expect(owner()).toBe(world.person)
      if (shop().status === 'LINKED') expect(retailersOf(world.account()).linked).toContain(retailer)
      for (const person of PEOPLE) {
        const receipts = retailersOf(world.server.account(person)).uploads.flatMap((upload) => upload.receipts)
        expect(receipts.filter((receipt) => (receipt.owner ?? person) !== person)).toEqual([])
      }
    } catch (failure) {
      throw new Error(`${(failure as Error).message}\nafter:\n${world.steps.join('\n')}`, { cause: failure })
    }
  },
)
