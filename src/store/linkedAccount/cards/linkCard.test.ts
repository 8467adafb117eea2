import { afterEach, expect, test, vi } from 'vitest'
import { cardsOf } from '../../../../server/api/linking'
import { startStore, startTestApp } from '../../../../simulator/startTestApp'
import type { OS } from '../../../utils/platform'
import { DAY } from '../../../utils/time'
import { logout } from '../../auth/authOperations'
import { owe } from '../../owed/untilAnswered'
import { mayBeLinked } from '../../sendOnce'
import { getLinkedAccounts } from './cardOperations'
import { claimDueCardBonus, isCardBonusDue, linkCard, linkCardWithBonus } from './linkCard'

const success = { publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }
const CLAIM = 'POST /tasks/claimBankLinkBonus'

afterEach(() => void vi.useRealTimers())

async function start(os: OS = 'ios') {
  const app = await startTestApp({ user: 'ben', os })
  await app.dispatch(getLinkedAccounts())
  const ben = app.server.account('ben')
  const before = ben.user.points
  return { ...app, ben, earned: () => ben.user.points - before }
}

test('the bonus is claimed once the card exists, and is paid for the first card only', async () => {
  const { dispatch, state, server, ben, earned } = await start()
  const release = server.hold('POST /plaid/item')
  const linking = dispatch(linkCardWithBonus(success))
  await expect.poll(() => cardsOf(ben).cards).toHaveLength(1)
  expect(server.calls(CLAIM)).toEqual([])
  release()
  await linking
  expect(state().linkedAccount.hasPreviousPlaidLink).toBe(true)

  await dispatch(linkCardWithBonus(success))
  expect(server.calls(CLAIM)).toHaveLength(2)
  expect(earned()).toBe(300)
})

test('a card whose answer is lost is found, and earns its bonus', async () => {
  const { dispatch, state, server, earned } = await start()
  server.next('POST /plaid/item', 'lost')
  await dispatch(linkCardWithBonus(success))
  expect(state().linkedAccount.plaidLinks).toHaveLength(1)
  expect(state().modal.id).toBe('')
  expect(earned()).toBe(300)
})

test.each(['refused', 'slow'])(
  'a card whose answer was lost is not taken for the next one, which never reached the server (the check is %s)',
  async (check) => {
    const { dispatch, state, server } = await start()
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const endOutage = server.always('GET /linkedAccounts', check === 'slow' ? 'silent' : 400)
    server.next('POST /plaid/item', 'lost')
    const linking = dispatch(linkCard(success))
    await expect.poll(() => server.calls('GET /linkedAccounts').length).toBeGreaterThan(1)
    await vi.advanceTimersByTimeAsync(10_000)
    expect(await linking).toBe(false)
    endOutage()
    server.next('POST /plaid/item', 'offline')
    expect(await dispatch(linkCard(success))).toBe(false)
    expect(state()).toMatchObject({ modal: { id: 'OutcomeOpen' }, linkedAccount: { plaidLinks: { length: 1 } } })
  },
)

test('an earlier card is not taken for a new one when it is read only after the link', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann' })
  server.next('POST /plaid/item', 'offline')
  expect(await dispatch(linkCard(success))).toBe(false)
  expect(state()).toMatchObject({ modal: { id: 'OutcomeOpen' }, linkedAccount: { plaidLinks: { length: 1 } } })
})

test.each([
  ['Unable to link account. Please try again later.', false],
  [mayBeLinked('card'), true],
])('a refused card claims nothing, and the user reads "%s"', async (errorMessage, fetchFails) => {
  const { dispatch, state, server } = await start()
  server.next('POST /plaid/item', 400)
  if (fetchFails) server.next('GET /linkedAccounts', 400)
  await dispatch(linkCardWithBonus(success))
  expect(state().modal.modalProps).toEqual({ errorMessage })
  expect(server.calls(CLAIM)).toEqual([])
})

test.each(['ios', 'android'] as const)(
  'on %s, a bonus whose claim got no answer is claimed again after a restart',
  async (os) => {
    const { dispatch, server, state, persistor, earned } = await start(os)
    server.next(CLAIM, 500)
    await dispatch(linkCardWithBonus(success))
    expect([isCardBonusDue(state()), earned()]).toEqual([true, 0])
    await persistor.flush()

    const restarted = await startStore()
    await restarted.dispatch(claimDueCardBonus())
    expect([isCardBonusDue(restarted.state()), earned()]).toEqual([false, 300])
  },
)

test('a bonus that is still owed outlasts a further card that is refused', async () => {
  const { dispatch, server, earned } = await start()
  server.next(CLAIM, 500)
  await dispatch(linkCardWithBonus(success))
  server.next('POST /plaid/item', 400)
  await dispatch(linkCardWithBonus(success))
  await dispatch(claimDueCardBonus())
  expect(earned()).toBe(300)
})

test('a bonus that is still owed outlasts a log-out, for its person only', async () => {
  const { dispatch, server, state, signIn, earned } = await start()
  server.next(CLAIM, 500)
  await dispatch(linkCardWithBonus(success))
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  await dispatch(getLinkedAccounts())
  await dispatch(claimDueCardBonus())
  expect(earned()).toBe(300)

  dispatch(owe({ report: 'cardBonus' }))
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')
  await dispatch(getLinkedAccounts())
  expect(isCardBonusDue(state())).toBe(false)
})

test('a bonus is given up for a refusal only if it was paid before, or at the end of the week', async () => {
  const { dispatch, server, state, earned } = await start()
  const endFault = server.always(CLAIM, 404)
  await dispatch(linkCardWithBonus(success))
  const nextWeek = Date.now() + 7 * DAY
  expect(isCardBonusDue(state())).toBe(true)
  vi.setSystemTime(nextWeek)
  expect(isCardBonusDue(state())).toBe(false)
  vi.useRealTimers()

  endFault()
  await dispatch(claimDueCardBonus())
  expect([isCardBonusDue(state()), earned()]).toEqual([false, 300])

  server.next(CLAIM, 400)
  await dispatch(linkCardWithBonus(success))
  expect(isCardBonusDue(state())).toBe(false)
})

test('a log-out during the creation leaves no dialog and no claim', async () => {
  const { dispatch, state, server } = await start()
  server.next('POST /plaid/item', 'silent')
  const linking = dispatch(linkCardWithBonus(success))
  await dispatch(logout({ isUserInitiated: true }))
  await linking
  expect(state().modal.id).toBe('')
  expect(server.calls(CLAIM)).toEqual([])
})
