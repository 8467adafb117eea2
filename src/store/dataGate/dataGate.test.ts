import { expect, test } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { linkedShop } from '../../../simulator/linkedShop'
import { startTestApp } from '../../../simulator/startTestApp'
import type { Consents } from '../../api/records/consents'
import { logout } from '../auth/authOperations'
import { healthUnlink } from '../health/healthRules'
import type { LinkedRetailer, RetailerLinkStatus } from '../linkedAccount/linkedRetailer'
import { unlinkAccount } from '../linkedAccount/unlinkOperations'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../rootReducer'
import { upload } from './dataGate'
import { askGate, type GateKind } from './dataGateRules'

type Facts = {
  /** Who is signed in. The data is always Ann's, unless `owner` says otherwise. */
  present?: number | null
  status?: RetailerLinkStatus
  logins?: LinkedRetailer['logins']
  source?: 'AppleHealth' | 'GoogleFit'
  consents?: Consents
  areRead?: boolean
  /** The last read of the consents has failed. */
  hasReadFailed?: boolean
  /** The partners may still hold sign-ins of the last person. */
  isStale?: boolean
  areLinksUnknown?: boolean
  isUnlinking?: boolean
  /** Switched off, but not unlinked yet. */
  isSourceOff?: boolean
}

const ANN = 1001
const BEN = 1002

const stateOf = ({ present = ANN, status, source, consents = {}, areRead = true, ...facts }: Facts) => {
  const { logins, isStale = false, areLinksUnknown, isSourceOff, isUnlinking, hasReadFailed } = facts
  return {
    auth: { currentUser: { id: present } },
    linkedAccount: {
      linkedRetailers: { target: { status, logins, isUnlinking }, amazon: { status } },
      roverLinkedRetailers: { amazon: { status, merchantId: 200087, isUnlinking } },
    },
    staleSignIns: { shops: isStale ? ['kroger'] : [], areLinksUnknown },
    experiment: { experimentsV2: { ROVER_RETAILERS_IOS: { value: { retailers: ['amazon'] } } } },
    health: { sources: source ? [{ source, isDeleted: false }] : [] },
    owed: { list: isSourceOff ? [{ ...healthUnlink('AppleHealth'), userId: ANN }] : [] },
    policyAuthorization: consents,
    pendingRequests: { answered: { getPolicyAuths: areRead }, failed: { getPolicyAuths: hasReadFailed } },
  } as unknown as RootState
}

const atMicroblink = { userId: ANN, retailer: 'target' }
const ofUnknownShop = { userId: ANN, retailer: 'unknown_retailer' }
const atRover = { userId: ANN, retailer: 'amazon' }
const ann = { userId: ANN }
const research = { anonymous_research: true }
const playtime = { app_usage_data_playtime_rewards: true }
const refused = { precise_geo_data: false }

test.each<[GateKind, object, Facts, string]>([
  ['receiptSync', atMicroblink, { status: 'LINKED' }, 'yes'],
  ['receiptSync', atMicroblink, { status: 'UNLINKED' }, 'no'],
  ['receiptSync', atMicroblink, { status: 'LINKED', isUnlinking: true }, 'notYet'],
  ['receiptDelivery', atMicroblink, { status: 'ERROR' }, 'yes'],
  ['receiptDelivery', atMicroblink, { status: 'LINKING', logins: [{ id: '1' }] }, 'no'],
  ['receiptDelivery', atMicroblink, { status: 'LINKING', logins: [{ id: '1', previousStatus: 'ERROR' }] }, 'notYet'],
  ['receiptDelivery', atMicroblink, { status: 'LINKING', logins: [{ id: '1', hasSignedIn: true }] }, 'notYet'],
  ['receiptDelivery', atMicroblink, {}, 'no'],
  ['receiptDelivery', atMicroblink, { areLinksUnknown: true }, 'notYet'],
  // Rover is to serve this shop, but Microblink still has its link.
  ['receiptDelivery', atRover, { status: 'LINKED' }, 'yes'],
  ['receiptDelivery', ofUnknownShop, {}, 'yes'],
  ['receiptDelivery', ofUnknownShop, { isStale: true }, 'no'],
  ['receiptDelivery', atMicroblink, { status: 'LINKED', present: BEN }, 'no'],
  ['roverReceipts', atRover, { status: 'LINKED' }, 'yes'],
  ['roverReceipts', atRover, { status: 'LINKED', isUnlinking: true }, 'notYet'],
  ['roverReceipts', atRover, { status: 'UNLINKED' }, 'no'],
  ['roverReceipts', { ...atRover, userId: null }, { present: null, status: 'LINKED' }, 'no'],
  ['roverReceipts', { ...atRover, userId: null }, { status: 'LINKED', present: BEN }, 'no'],
  ['roverSync', atRover, { status: 'UNLINKED' }, 'no'],

  ['appleHealth', ann, { source: 'AppleHealth', consents: research }, 'yes'],
  ['appleHealth', ann, { source: 'GoogleFit', consents: research }, 'no'],
  ['appleHealth', ann, { source: 'AppleHealth', consents: research, isSourceOff: true }, 'no'],
  ['appleHealth', ann, { source: 'AppleHealth' }, 'yes'],
  ['appleHealth', ann, { source: 'AppleHealth', consents: { anonymous_research: false }, areRead: false }, 'no'],
  ['googleFit', ann, { source: 'GoogleFit', areRead: false }, 'notYet'],
  ['googleFit', ann, { source: 'GoogleFit', consents: research, areRead: false }, 'notYet'],
  ['googleFit', ann, { consents: research, areRead: false }, 'no'],
  ['appUsage', ann, { consents: playtime }, 'yes'],
  ['appUsage', ann, { consents: playtime, hasReadFailed: true }, 'notYet'],
  ['appUsage', ann, { consents: research }, 'no'],
  ['appUsage', ann, { areRead: false }, 'notYet'],
  ['appUsage', ann, { consents: { app_usage_data_playtime_rewards: false }, areRead: false }, 'no'],
  ['appUsage', { userId: null }, { present: null, consents: playtime }, 'no'],
  ['playtime', ann, {}, 'yes'],
  ['playtime', ann, { consents: playtime, areRead: false }, 'notYet'],
  ['playtime', ann, { consents: { app_usage_data_playtime_rewards: false }, areRead: false }, 'no'],

  ['visits', { ...ann, hasActivated: false }, { consents: { precise_geo_data: true } }, 'yes'],
  ['visits', { ...ann, hasActivated: false }, {}, 'no'],
  ['visits', { ...ann, hasActivated: true }, {}, 'yes'],
  ['locationOffers', { ...ann, hasActivated: true }, { areRead: false }, 'notYet'],
  ['locationOffers', { ...ann, hasActivated: true }, { consents: refused, areRead: false }, 'no'],
])('%s of %j with %j: %s', (kind, about, facts, answer) => {
  expect(askGate(stateOf(facts), kind, about as never)).toBe(answer)
})

const USAGE = 'POST /appUsageNew'

async function startWithUsage() {
  const app = await startTestApp({ user: 'ann' })
  Object.assign(consentsOf(app.server.account('ann')), playtime)
  app.server.next('GET /policyAuthorization', 400)
  const uploading = app.dispatch(upload('appUsage', ann, { packageStats: [], os: 'android' }))
  await expect.poll(() => app.server.calls('GET /policyAuthorization')).toHaveLength(1)
  return { ...app, uploading }
}

test('what is held back while the consents are unknown goes up once they are read', async () => {
  const { dispatch, server, uploading } = await startWithUsage()
  expect(server.calls(USAGE)).toEqual([])
  await dispatch(getPolicyAuths())
  await uploading
  expect(server.calls(USAGE)).toHaveLength(1)
})

test('what is held back is dropped when its person leaves', async () => {
  const { dispatch, signIn, server, uploading } = await startWithUsage()
  const dropped = expect(uploading).rejects.toThrow('may not be sent')
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')
  await dispatch(getPolicyAuths())
  await dropped
  expect(server.calls(USAGE)).toEqual([])
})

test('an upload is not tried again after its shop was unlinked', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann' })
  dispatch(linkedShop('target'))
  server.always('POST /Live/receipt-upload', 500)
  const uploading = dispatch(upload('receiptDelivery', atMicroblink, {}, { repeatable: true }))
  await expect.poll(() => server.calls('POST /Live/receipt-upload')).toHaveLength(1)
  dispatch(unlinkAccount.fulfilled('target', 'unlink', { retailer: 'target' }))
  await expect(uploading).rejects.toThrow('may not be sent')
  expect(server.calls('POST /Live/receipt-upload')).toHaveLength(1)
})
