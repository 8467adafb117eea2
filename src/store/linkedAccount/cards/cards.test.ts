import { expect, test } from 'vitest'
import { cardsOf } from '../../../../server/api/linking'
import { startTestApp } from '../../../../simulator/startTestApp'
import {
  createPlaidLink,
  deletePlaidLink,
  getLinkedAccounts,
  getPlaidLinkToken,
  reLinkPlaidAccount,
} from './cardOperations'

const success = {
  publicToken: 'public',
  metadata: { institution: { id: 'ins', name: 'Pine Bank' }, accounts: [], linkSessionId: 's' },
}

async function start() {
  const app = await startTestApp({ user: 'ann', os: 'android' })
  await app.dispatch(getLinkedAccounts())
  return { ...app, banks: () => app.state().linkedAccount.plaidLinks.map((card) => card.institutionName) }
}

test('a new card comes first, and a deleted one goes', async () => {
  const { dispatch, banks, phone } = await start()
  await dispatch(createPlaidLink(success))
  expect(banks()).toEqual(['Pine Bank', 'Harbor Credit Union'])
  expect(phone.events('Plaid Link Added')).toMatchObject([{ bankName: 'Pine Bank' }])

  await dispatch(deletePlaidLink(1))
  expect(banks()).toEqual(['Pine Bank'])
})

test('a card deleted during a refresh does not come back with the older list', async () => {
  const { dispatch, banks, server } = await start()
  const answer = server.hold('GET /linkedAccounts')
  const refresh = dispatch(getLinkedAccounts())
  await expect.poll(() => server.calls('GET /linkedAccounts')).toHaveLength(2)
  await dispatch(deletePlaidLink(1))
  answer()
  await refresh
  expect(banks()).toEqual([])
})

test('a card that a fetch has brought first is not listed twice', async () => {
  const { dispatch, banks, server } = await start()
  const release = server.hold('POST /plaid/item')
  const linking = dispatch(createPlaidLink(success))
  await expect.poll(() => cardsOf(server.account('ann')).cards).toHaveLength(2)
  await dispatch(getLinkedAccounts())
  release()
  await linking
  expect(banks()).toHaveLength(2)
})

test('a card whose answer is lost is not linked twice', async () => {
  const { dispatch, banks, server } = await start()
  server.next('POST /plaid/item', 'lost')
  await dispatch(createPlaidLink(success)).unwrap()
  expect(server.calls('POST /plaid/item')).toHaveLength(1)
  expect(banks()).toEqual(['Pine Bank', 'Harbor Credit Union'])
})

test('an expired card works again after its re-link', async () => {
  const { dispatch, state, server } = await start()
  cardsOf(server.account('ann')).cards[0].isExpired = true
  await dispatch(getLinkedAccounts())

  await dispatch(getPlaidLinkToken(1)).unwrap()
  expect(server.calls('GET /plaid/link/1')).toMatchObject([{ query: { operatingSystem: 'android' } }])
  await dispatch(reLinkPlaidAccount(1)).unwrap()
  await expect.poll(() => state().linkedAccount.plaidLinks[0].isExpired).toBe(false)
})

test.each(['empty', 'html', 400] as const)('the cards stay when the server answers %s', async (fault) => {
  const { dispatch, banks, server } = await start()
  server.next('GET /linkedAccounts', fault)
  await expect(dispatch(getLinkedAccounts()).unwrap()).rejects.toBe('Something went wrong, please try again.')
  expect(banks()).toHaveLength(1)
})
