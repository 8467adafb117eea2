import { expect, test } from 'vitest'
import { inboxesOf } from '../../server/api/linking'
import type { Fault } from '../../server/faults'
import { startTestApp } from '../../simulator/startTestApp'
import { linkChatGPTAccount, unlinkChatGPTAccount } from './chatGPT/chatGPTOperations'
import { createEmailLink, unlinkEmailAccount } from './emailAccounts/emailAccountsOperations'
import { createPlaidLink, deletePlaidLink } from './linkedAccount/cards/cardOperations'

type App = Awaited<ReturnType<typeof startTestApp>>
/** `make` links one, and returns what unlinks it. */
type Link = { call: string; list: string; make: (app: App) => Promise<() => Promise<unknown>> }

const card: Link = {
  call: 'DELETE /plaid/:id',
  list: 'GET /linkedAccounts',
  async make({ dispatch }) {
    const metadata = { accounts: [], linkSessionId: 's' }
    const { plaidLinks } = await dispatch(createPlaidLink({ publicToken: 'public', metadata })).unwrap()
    return () => dispatch(deletePlaidLink(plaidLinks.id))
  },
}
const inbox: Link = {
  call: 'DELETE /email/link/:id',
  list: 'GET /email/linksv2',
  async make({ dispatch }) {
    const link = await dispatch(createEmailLink({ email: '' })).unwrap()
    return () => dispatch(unlinkEmailAccount(link))
  },
}
const chatGPT: Link = {
  call: 'DELETE /chatgpt/unlink/:id',
  list: 'GET /chatgpt/links',
  async make({ dispatch }) {
    const account = await dispatch(linkChatGPTAccount()).unwrap()
    return () => dispatch(unlinkChatGPTAccount(account))
  },
}

test('a repeated unlink that finds nothing left to unlink has worked', async () => {
  const app = await startTestApp({ user: 'ben' })
  const unlink = await card.make(app)
  app.server.next(card.call, 'lost')
  app.server.next(card.call, 404)
  await unlink()
  expect(app.state().modal.id).toBe('')
  expect(app.state().linkedAccount.plaidLinks).toEqual([])
})

test('an inbox that may be unlinked is linked on the server again, not only on the phone', async () => {
  const { dispatch, server, phone, state } = await startTestApp({ user: 'ben' })
  const link = await dispatch(createEmailLink({ email: '' })).unwrap()
  server.next(inbox.call, 'lost', 4)
  const restore = server.always(inbox.list, 400)
  await dispatch(unlinkEmailAccount(link))
  expect(state().emailAccounts.linked).toMatchObject([{ locallyLinked: false }])

  restore()
  phone.next('Microblink.loginToEmail', 'signedIn', link.email)
  await dispatch(createEmailLink({ email: link.email })).unwrap()
  expect(inboxesOf(server.account('ben')).links).toMatchObject([{ email: link.email }])
})

test.each<[what: string, link: Link, fault: Fault, isListReadable: boolean, dialog: string]>([
  ['card', card, 'lost', true, ''],
  ['inbox', inbox, 'lost', true, ''],
  ['ChatGPT account', chatGPT, 'lost', true, ''],
  ['card', card, 503, true, 'Error'],
  ['inbox', inbox, 'lost', false, 'OutcomeOpen'],
])(
  'the unlink of a %s counts as failed only while the link is still there (%#)',
  async (_, link, fault, isListReadable, dialog) => {
    const app = await startTestApp({ user: 'ben' })
    const unlink = await link.make(app)
    app.server.always(link.call, fault)
    if (!isListReadable) app.server.always(link.list, 400)
    await unlink()
    expect(app.state().modal.id).toBe(dialog)
  },
)
