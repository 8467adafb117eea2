import { expect, test } from 'vitest'
import { cardsOf } from '../../../../server/api/linking'
import { startTestApp } from '../../../../simulator/startTestApp'
import { logout } from '../../auth/authOperations'
import { linkCardWithBonus } from './linkCard'

const success = { publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }
const CLAIM = 'POST /tasks/claimBankLinkBonus'

async function start() {
  const app = await startTestApp({ user: 'ben' })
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
  expect(earned()).toBe(500)
})

test('a card whose answer is lost is found, and earns its bonus', async () => {
  const { dispatch, state, server, earned } = await start()
  server.next('POST /plaid/item', 'lost')
  await dispatch(linkCardWithBonus(success))
  expect(state().linkedAccount.plaidLinks).toHaveLength(1)
  expect(state().modal.id).toBe('')
  expect(earned()).toBe(500)
})

test.each([false, true])(
  'a refused card is reported and claims nothing (the fetch fails too: %s)',
  async (fetchFails) => {
    const { dispatch, state, server } = await start()
    server.next('POST /plaid/item', 400)
    if (fetchFails) server.next('GET /linkedAccounts', 400)
    await dispatch(linkCardWithBonus(success))
    expect(state().modal.modalProps).toEqual({ errorMessage: 'Unable to link account. Please try again later.' })
    expect(server.calls(CLAIM)).toEqual([])
  },
)

test('a log-out during the creation leaves no dialog and no claim', async () => {
  const { dispatch, state, server } = await start()
  server.next('POST /plaid/item', 'silent')
  const linking = dispatch(linkCardWithBonus(success))
  await dispatch(logout({ isUserInitiated: true }))
  await linking
  expect(state().modal.id).toBe('')
  expect(server.calls(CLAIM)).toEqual([])
})
