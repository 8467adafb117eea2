import { INVALID_CREDENTIALS, Microblink } from '../../src/native/Microblink'
import { getRetailerId } from '../../src/utils/retailers/retailerIds'
import { retailerNameOf } from '../../src/utils/retailers/retailers'
import type { Phone } from '../Phone'
import { failureWithCode, sampleReceipts } from '../receipts'
import { standIn } from '../standIn'

const sessionId = 'simulated-session'

const RETAILER_SIGN_IN = { linked: 'Sign in', refused: 'Type a wrong password', closed: 'Close' }

const EMAIL_SIGN_IN = {
  signedIn: 'Sign in',
  closed: 'Close',
  unsupported: 'The address is not supported',
  wrongPassword: 'Type a wrong password',
  mismatch: 'Choose another account',
}
const EMAIL_CODES = { closed: '0', unsupported: '1', wrongPassword: '2', mismatch: 'error_email_mismatch' }

function heldList(phone: Phone, name: string) {
  const { get, set } = phone.memory<string[]>(name, [])
  const remove = (entry: string) => set(get().filter((held) => held !== entry))
  return { get, remove, add: (entry: string) => set([...new Set([...get(), entry])]) }
}

/** The retailer keys and the addresses that the SDK holds a sign-in for. */
export const heldRetailers = (phone: Phone) => heldList(phone, 'Microblink.retailers')
export const heldInboxes = (phone: Phone) => heldList(phone, 'Microblink.inboxes')

const collected = { receipts: sampleReceipts(2), retailer: getRetailerId('amazon'), sessionId }

export const microblink = standIn(
  Microblink,
  (phone) => {
    const [retailers, inboxes] = [heldRetailers(phone), heldInboxes(phone)]

    function finishSignIn(retailer: string, outcome = 'linked') {
      if (outcome !== 'linked') throw failureWithCode(outcome === 'refused' ? INVALID_CREDENTIALS : outcome, sessionId)
      retailers.add(retailer)
    }

    return {
      async initialize() {},

      async webviewLoginToRetailer(retailer) {
        const title = `Sign in to ${retailerNameOf(retailer)}`
        const screen = { title, text: 'Through Microblink', outcomes: RETAILER_SIGN_IN }
        finishSignIn(retailer, (await phone.ask('Microblink.webviewLoginToRetailer', screen)).outcome)
      },
      async loginToRetailer(_email, _password, retailer) {
        finishSignIn(retailer, phone.take('Microblink.loginToRetailer')?.outcome)
        return true
      },
      smoothSync(_days, _retailer, id) {
        // An empty delivery ends the history.
        for (const receipts of [sampleReceipts(3), []]) {
          const event = { receipts, retailer: id, sessionId, ordersRemainingInAccount: 0 }
          setTimeout(() => phone.emit('Microblink.onSmoothSyncReceipt', event))
        }
      },
      async pullReceiptsForRetailer() {
        const { outcome, data: count = 3 } = phone.take('Microblink.pullReceiptsForRetailer') ?? {}
        const receipts = sampleReceipts(outcome === 'none' ? 0 : Number(count))
        return { receipts, ordersInAccount: receipts.length, sessionId }
      },
      async unlinkRetailer(retailer) {
        if (phone.take('Microblink.unlinkRetailer')?.outcome === 'false') return false
        retailers.remove(retailer)
        return true
      },
      resetHistoryForRetailer: async () => true,

      onBackgroundReceiptSync: (listener) => phone.listen('Microblink.onBackgroundReceiptSync', listener),
      onSmoothSyncReceipt: (listener) => phone.listen('Microblink.onSmoothSyncReceipt', listener),
      onBackgroundReceiptSyncFailure: (listener) => phone.listen('Microblink.onBackgroundReceiptSyncFailure', listener),

      async loginToEmail(address) {
        const field = { label: 'Gmail address', value: address || 'inbox@gmail.example' }
        const screen = { title: 'Sign in to Gmail', text: 'Through Microblink', field, outcomes: EMAIL_SIGN_IN }
        const { outcome, data } = await phone.ask('Microblink.loginToEmail', screen)
        if (outcome !== 'signedIn') throw failureWithCode(EMAIL_CODES[outcome], 'The sign-in failed')
        inboxes.add(String(data))
        return String(data)
      },
      createEmailJob: async () => phone.callsTo('Microblink.createEmailJob').length,
      getLinkedEmailAccounts: async () => inboxes.get().map((email) => ({ email })),
      async unlinkEmailAccount(address) {
        if (!inboxes.get().includes(address)) throw new Error('No such inbox')
        inboxes.remove(address)
      },
    }
  },
  {
    outcomes: {
      webviewLoginToRetailer: Object.keys(RETAILER_SIGN_IN),
      loginToRetailer: ['linked', 'refused'],
      pullReceiptsForRetailer: ['receipts', 'none'],
      unlinkRetailer: ['done', 'false'],
      loginToEmail: Object.keys(EMAIL_SIGN_IN),
    },
    events: {
      onBackgroundReceiptSync: collected,
      onSmoothSyncReceipt: { ...collected, ordersRemainingInAccount: 0 },
      onBackgroundReceiptSyncFailure: {
        retailer: collected.retailer,
        error: 'Signed out',
        error_code: INVALID_CREDENTIALS,
      },
    },
    secrets: { loginToRetailer: [1] },
  },
)
