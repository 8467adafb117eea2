import { expect, test } from 'vitest'
import { cardsOf } from '../../server/api/linking'
import { startTestApp } from '../../simulator/startTestApp'
import { getLinkedEmailAccounts } from './emailAccounts/emailAccountsOperations'
import { fresh } from './freshFetch'
import { getLinkedAccounts } from './linkedAccount/cards/cardOperations'
import { getTasks } from './task/taskOperations'

test('an answer replaces only the lists that it changes', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'eve' })
  async function fetchLists() {
    await Promise.all([dispatch(getTasks()), dispatch(fresh(getLinkedEmailAccounts())), dispatch(getLinkedAccounts())])
    const { task, emailAccounts, linkedAccount } = state()
    return { tasks: task.currentTasks, inboxes: emailAccounts.linked, cards: linkedAccount.plaidLinks }
  }

  const first = await fetchLists()
  expect((await fetchLists()).cards).toBe(first.cards)

  cardsOf(server.account('eve')).cards[0].isExpired = false
  const { tasks, inboxes, cards } = await fetchLists()
  expect(cards).toMatchObject([{ isExpired: false }])
  expect(tasks).toBe(first.tasks)
  expect(inboxes).toBe(first.inboxes)
})
