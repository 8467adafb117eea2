import { expect, test } from 'vitest'
import { retailersOf } from '../../../server/api/receipts'
import { heldRetailers } from '../../../simulator/modules/microblink'
import { heldConnections } from '../../../simulator/partners/rover'
import { listenForReceipts } from '../../pages/Home/sessionEffects/receiptEvents'
import { getRetailerId } from '../../utils/retailers/retailerIds'
import { pause } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { updateExperimentV2 } from '../experiment/experimentSection'
import { isHeldByRover, statusBeforeLogin, type LinkedRetailer } from '../linkedAccount/linkedRetailer'
import { linkAccount } from '../linkedAccount/microblink/loginOperations'
import { endRoverLink, roverLogin, roverLogout } from '../linkedAccount/rover/roverLogin'
import { configureRover } from '../linkedAccount/rover/roverSession'
import { roverMerchantOf } from '../linkedAccount/servingPartner'
import { removeStaleSignIns } from '../linkedAccount/staleSignIns'
import { syncReceipts } from '../linkedAccount/syncOperations'
import { unlinkAccount, unlinkAll } from '../linkedAccount/unlinkOperations'
import { getAppControls } from '../zuvi/zuviOperations'
import { FAULTS, PEOPLE, startWorld } from './world.testSetup'

const { RANDOM_SEED = '1', RANDOM_RUNS = '10' } = process.env
const STEPS = 40
const retailer = 'target'
const PARTNER_CALLS = [
  'Microblink.unlinkRetailer',
  'Microblink.pullReceiptsForRetailer',
  'Rover.remove',
  'Rover.connections',
]
const CALLS = ['POST /receipts/accountLink', 'POST /receipts/sync/', 'GET /receipts/linkBonus/']

/**
 * One shop, whose links, syncs, unlinks and log-outs cross as they like: no step waits for what is running. Meanwhile the
 * server gives it to Rover, and back to Microblink.
 */
async function startShop(seed: number) {
  const world = await startWorld(seed)
  const { server, phone, happens, oneOf } = world
  const running = new Set<Promise<unknown>>()
  const signInPages: { person: string; isRover: boolean; answer: (outcome: string, account: string) => void }[] = []
  let recoveries: (() => void)[] = []
  const violations: string[] = []
  /** Who has signed in last. */
  let owner = ''

  phone.setup.show = ({ text }) =>
    new Promise((resolve) =>
      signInPages.push({
        person: world.person,
        isRover: text === 'Through Rover',
        answer: (outcome, account) => resolve({ outcome, data: account }),
      }),
    )
  // So short that a sign-in often works only after its time is up.
  const controls = { minAppVersion: '1.0', linkTimeoutWindow: oneOf([0.0005, 20]) }
  server.next('GET /app/controls', { status: 200, body: controls })
  await world.app.dispatch(getAppControls())
  let stopListening = listenForReceipts(world.app.dispatch)

  await world.app.dispatch(configureRover())
  // Without these notes a login does not wait for 5 seconds after the last one.
  const { keychain } = phone.setup
  const store = keychain.setItem.bind(keychain)
  keychain.setItem = (key, value) => void (key.startsWith('rover_collect_') || store(key, value))

  const shop = () => world.app.state().linkedAccount.linkedRetailers[retailer]!
  const roverShop = () => world.app.state().linkedAccount.roverLinkedRetailers[retailer]
  const isHeld = () => heldRetailers(phone).get().includes(retailer)
  const roverAccounts = () =>
    heldConnections(phone)
      .get()
      .map(({ account }) => account)
  function run(work: Promise<unknown>) {
    running.add(work)
    void work.finally(() => running.delete(work))
  }

  const userId = () => world.account().user.id
  /** The last one's merchants are gone after a log-out. */
  async function move() {
    await world.app.dispatch(configureRover())
    const retailers = roverMerchantOf(world.app.state(), retailer) ? [] : [retailer]
    for (const experimentName of ['ROVER_RETAILERS_IOS', 'ROVER_RETAILERS_ANDROID'])
      world.app.dispatch(updateExperimentV2({ experimentName, name: 'test', value: { retailers } }))
  }
  function link() {
    const merchant = roverMerchantOf(world.app.state(), retailer)
    if (merchant) return run(world.app.dispatch(roverLogin(merchant, undefined, (_, outcome) => run(outcome))))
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
    const outcomes = page.isRover
      ? ['collected', 'collected', 'cancelled', 'error']
      : ['linked', 'linked', 'refused', 'closed']
    const outcome = oneOf(outcomes)
    world.steps.push(`${page.person}'s page of ${page.isRover ? 'Rover' : 'Microblink'}: ${outcome}`)
    if (outcome === 'linked') owner = page.person
    page.answer(outcome, page.person)
  }
  /** Whichever partner's page it is: it may have been opened before the shop has moved. */
  function unlink() {
    const merchant = happens(0.5) ? roverShop() : undefined
    run(merchant ? unlinkAtRover(merchant) : unlinkAtMicroblink())
  }
  async function unlinkAtMicroblink() {
    const answer = await world.app.dispatch(unlinkAccount({ retailer }))
    if (unlinkAccount.fulfilled.match(answer)) expectUnlinked()
  }
  async function unlinkAtRover(merchant: LinkedRetailer) {
    if (!isHeldByRover(merchant)) world.app.dispatch(endRoverLink(retailer))
    else if (!(await world.app.dispatch(roverLogout(merchant)))) return
    expectUnlinked()
  }
  function expectUnlinked() {
    const links = [shop(), roverShop()].filter((record) => ['LINKED', 'ERROR'].includes(record?.status ?? ''))
    if (links.length > 0) violations.push('A link outlasts the unlink of its shop')
  }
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
    // A sign-in that has just worked would otherwise be dropped by the app that is closed.
    await pause(5)
    stopListening()
    signInPages.length = 0
    running.clear()
    await world.restart()
    stopListening = listenForReceipts(world.app.dispatch)
  }

  const failPartner = () => phone.next(oneOf(PARTNER_CALLS), 'failure')
  const failServer = () => recoveries.push(server.always(oneOf(CALLS), oneOf([...FAULTS, 'twice'])))
  const delayServer = () => recoveries.push(server.hold(oneOf(CALLS)))
  function recover() {
    for (const end of recoveries) end()
    recoveries = []
  }

  async function step() {
    const { status, isSyncing } = shop()
    const roverStatus = roverShop()?.status
    const deed = oneOf([
      ...[link, link, visitHome, move, failPartner, failServer, delayServer, recover],
      ...(signInPages.length > 0 ? [signIn, signIn, signIn] : []),
      ...(status !== 'UNLINKED' || roverStatus === 'LINKED' ? [unlink] : []),
      ...(status === 'LINKED' && !isSyncing ? [sync, sync] : []),
      ...(isHeld() ? [deliver, failToCollect] : []),
      ...(happens(0.2) ? [leave, restart] : []),
    ])
    world.steps.push(`${status}, at Rover ${roverStatus}: ${deed.name}`)
    await deed()
    // Its receipts would go up twice.
    if (shop().status === 'LINKED' && roverShop()?.status === 'LINKED') violations.push('Linked at both partners')
    expect(violations).toEqual([])
    if (happens(0.7)) await pause(oneOf([0, 2, 10, 30]))
  }

  /** Nothing fails or hangs any more, and whatever is running ends. */
  async function rest() {
    recover()
    while (running.size > 0 || signInPages.length > 0) {
      if (signInPages.length > 0) signIn()
      await pause(5)
    }
    for (const call of PARTNER_CALLS) phone.unplan(call)
    await world.app.dispatch(removeStaleSignIns())
  }

  return { world, shop, roverShop, isHeld, roverAccounts, step, rest, owner: () => owner }
}

test.each(Array.from({ length: Number(RANDOM_RUNS) }, (_, run) => Number(RANDOM_SEED) + run))(
  'whatever crosses, a shop is linked while its own person is signed in to it, and only then (seed %i)',
  async (seed) => {
    const { world, shop, roverShop, isHeld, roverAccounts, step, rest, owner } = await startShop(seed)
    try {
      for (let count = 0; count < STEPS; count++) await step()
      await rest()
      expect(isHeld() ? ['LINKED', 'ERROR'] : ['UNLINKED', 'ERROR']).toContain(shop().status)
      expect(shop().isSyncing ?? false).toBe(false)
      if (isHeld()) expect(owner()).toBe(world.person)
      const isAtRover = ['LINKED', 'ERROR'].includes(roverShop()?.status ?? '')
      expect(isAtRover ? [world.person] : []).toEqual(expect.arrayContaining(roverAccounts()))
      if (shop().status === 'LINKED') expect(retailersOf(world.account()).linked).toContain(retailer)
      for (const person of PEOPLE) {
        const receipts = retailersOf(world.server.account(person)).uploads.flatMap((upload) => upload.receipts)
        const owners = receipts.map(({ owner, account }) => owner ?? account ?? person)
        expect(owners.filter((name) => name !== person)).toEqual([])
      }
    } catch (failure) {
      throw new Error(`${(failure as Error).message}\nafter:\n${world.steps.join('\n')}`, { cause: failure })
    }
  },
)
