import { expect } from 'vitest'
import type { Account } from '../../../server/accounts'
import { checklistOf } from '../../../server/api/checklist'
import { dataTaskOf } from '../../../server/api/consents'
import { retailersOf } from '../../../server/api/receipts'
import { referralOf } from '../../../server/api/referral'
import { tasksOf } from '../../../server/api/tasks'
import { REFUSED_REPEAT, type Fault } from '../../../server/faults'
import { pause } from '../../utils/time'
import type { AppThunk } from '../createAppAsyncThunk'
import { getLinkedAccounts } from '../linkedAccount/cards/cardOperations'
import { linkCardWithBonus } from '../linkedAccount/cards/linkCard'
import { creditLink, reportRoverLink } from '../linkedAccount/reportLink'
import { completeOnboarding } from '../onboarding/completeOnboarding'
import { hasDueReports, sendOwed } from '../owed/sendOwed'
import { isUnderWay } from '../owed/untilAnswered'
import { collectDataReward } from '../policyAuthorization/collectDataReward'
import { setReferralData, updateReferralData } from '../referral/referralOperations'
import { PEOPLE, type Deed, type World } from './world.testSetup'

const FAULTS: Fault[] = ['lost', 'lost', 'twice', REFUSED_REPEAT, 'offline', 500, 'html', 429, 400]
const SHOPS = ['kroger', 'costco', 'sams_club']
const BEN = 1002
const BENS_CODE = 'BEN1002'
const card = { publicToken: 'public', metadata: { accounts: [], linkSessionId: 's' } }

type Kind = {
  call: string
  reads: string[]
  /** What a person can do, each of which pays or counts once. */
  things: string[]
  happen: (thing: string) => AppThunk<Promise<unknown>>
  /** Of which the server knows. */
  known: (account: Account) => string[]
}

/** Ben's invitation came by a link, or its code has just been typed. */
const finishOnboarding =
  (invitation: string): AppThunk<Promise<void>> =>
  (dispatch) => {
    if (invitation === BENS_CODE) void dispatch(updateReferralData(BENS_CODE))
    else dispatch(setReferralData({ referringUserId: BEN, referringUserName: null, referringLink: null }))
    return dispatch(completeOnboarding())
  }

const paidAs = (paidType: string, account: Account) =>
  tasksOf(account).history.flatMap(({ type }) => (type === paidType ? [paidType] : []))

const KINDS: Kind[] = [
  {
    call: 'POST /receipts/accountLink',
    reads: ['GET /receipts/linkBonus/'],
    things: SHOPS,
    happen: reportRoverLink,
    known: (account) => retailersOf(account).linked.filter((shop) => SHOPS.includes(shop)),
  },
  {
    call: 'POST /retailer-error-earnings/:retailer/weekly',
    reads: ['GET /retailer-error-earnings/ineligible'],
    things: SHOPS,
    happen: (shop) => creditLink(shop, 'ERROR'),
    known: (account) => retailersOf(account).repairs.map(({ retailer }) => retailer),
  },
  {
    call: 'POST /datalink/markAmazonLinkAsComplete',
    reads: [],
    things: ['retailer_amazon_link'],
    happen: () => creditLink('amazon'),
    known: (account) => [...checklistOf(account).done],
  },
  {
    call: 'POST /referral/add',
    reads: ['GET /referral/pending', 'GET /tasks/all'],
    things: [String(BEN), BENS_CODE],
    happen: finishOnboarding,
    known: (account) => (referralOf(account).referredBy === BEN ? [String(BEN), BENS_CODE] : []),
  },
  {
    call: 'POST /tasks/claimBankLinkBonus',
    reads: ['GET /linkedAccounts', 'GET /tasks/all'],
    things: ['link_bank_account'],
    happen: () => linkCardWithBonus(card),
    known: (account) => paidAs('link_bank_account', account),
  },
  {
    call: 'POST /policyAuthorization/claimDataTask',
    reads: [],
    things: ['data_dividends'],
    happen: () => collectDataReward(() => {}),
    known: (account) => paidAs('data_dividends', account),
  },
]

/** What has happened for each person, and must be paid or counted in the end: once, and for nobody else. */
export function reports(world: World) {
  const owed = Object.fromEntries(PEOPLE.map((person) => [person, KINDS.map(() => new Set<string>())]))
  // Nobody has had the one-time rewards yet.
  for (const person of PEOPLE) {
    tasksOf(world.server.account(person)).history.length = 0
    dataTaskOf(world.server.account(person)).isClaimed = false
  }

  const deeds = KINDS.flatMap(({ call, reads, things, happen, known }, index): Deed[] => {
    async function carryOut(action: AppThunk<Promise<unknown>>) {
      const [account, ownThings] = [world.account(), owed[world.person][index]]
      await world.app.dispatch(action)
      while (world.app.state().owed.list.some(isUnderWay)) await pause(1)
      if (world.fault !== 400) return
      // The server has decided.
      for (const thing of ownThings) if (!known(account).includes(thing)) ownThings.delete(thing)
    }
    function happens() {
      const thing = world.oneOf(things)
      owed[world.person][index].add(thing)
      return carryOut(happen(thing))
    }
    const returnHome = () => carryOut(sendOwed())
    return [
      { act: happens, call, reads, faults: FAULTS },
      { act: returnHome, call, reads, faults: FAULTS },
    ]
  })

  return {
    deeds,
    async rest() {
      await world.app.dispatch(getLinkedAccounts())
      await world.app.dispatch(sendOwed())
      // A shop's login does not wait for what it reports.
      await expect.poll(() => hasDueReports(world.app.state())).toBe(false)
      for (const [index, { call, known }] of KINDS.entries()) {
        const counted = known(world.account())
        expect(new Set(counted).size, `${call} counted once`).toBe(counted.length)
        expect(counted, call).toEqual(expect.arrayContaining([...owed[world.person][index]]))
      }
    },
  }
}
