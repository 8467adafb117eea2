import { randomUUID } from 'node:crypto'
import type { Assignment } from '../src/api/records/experiments'
import type { User } from '../src/api/records/user'
import { referralLinkOf } from '../src/api/referralLink'
import { DAY, HOUR } from '../src/utils/time'

const TOKEN_LIFE = HOUR

export const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString()

/** The example users for the simulator and tests. Each file in `api/` adds its own data for them. */
export const EXAMPLES = {
  ann: {
    about: 'has used the app for months and can cash out',
    days: 200,
    user: {
      firstName: 'Ann',
      lastName: 'Lee',
      email: 'ann@example.com',
      phoneNumber: '+12133734253',
      points: 4200,
      allTimePoints: 18450,
      hasUserCompletedOnboarding: true,
    },
  },
  ben: {
    about: 'joined last week and is below the minimum',
    days: 6,
    user: {
      firstName: 'Ben',
      lastName: 'Ortiz',
      email: 'ben@example.com',
      phoneNumber: '+14152007986',
      points: 1250,
      allTimePoints: 1250,
      hasUserCompletedOnboarding: true,
    },
  },
  cleo: { about: 'has just signed up and starts onboarding', days: 0, user: { phoneNumber: '+16465550182' } },
  dev: {
    about: 'signed up on the web site and gets the short onboarding',
    days: 1,
    user: {
      firstName: 'Dev',
      lastName: 'Rao',
      email: 'dev@example.com',
      phoneNumber: '+13125550147',
      signupCompleteSource: 'webToApp',
    },
  },
  eve: {
    about: 'has a card, an inbox, a shop, health data and ChatGPT to link again',
    days: 90,
    user: {
      firstName: 'Eve',
      lastName: 'Novak',
      email: 'eve@example.com',
      phoneNumber: '+16175550163',
      points: 2100,
      allTimePoints: 2100,
      hasUserCompletedOnboarding: true,
    },
  },
  fay: {
    about: 'can cash out, after a face check',
    days: 40,
    user: {
      firstName: 'Fay',
      lastName: 'Moreno',
      email: 'fay@example.com',
      phoneNumber: '+12065550139',
      points: 12_345,
      allTimePoints: 12_345,
      hasUserCompletedOnboarding: true,
    },
  },
} satisfies Record<string, { about: string; days: number; user: Partial<User> & { phoneNumber: string } }>

export type ExampleName = keyof typeof EXAMPLES

/** The retailers whose sign-in has stopped working. Only the phone knows that, so the panel stores it there. */
export const brokenRetailersOf = (example?: string) => (example === 'eve' ? ['kroger'] : [])

export type Account = {
  /** Which example this is; absent for somebody who signed up. */
  example?: ExampleName
  /** The record as the server holds it, with every field that an update has saved. */
  user: User & Record<string, unknown>
  /** The cohorts that differ from "control". */
  experiments: Record<string, Assignment>
  isDeactivated: boolean
  /** Its tokens are invalid, and its phone number and e-mail address can be reused. */
  isDeleted?: boolean
}

/** Somebody who signed up is offered every feature; an example account only those of its story. */
export const hasSignedUp = ({ example }: Account) => example === undefined

type Tokens = { jwt: string; refreshToken: string }

/** All accounts of one server, and their tokens. */
export class Accounts {
  readonly all: Account[] = []
  private readonly accessTokens = new Map<string, { account: Account; expiresAt: number }>()
  private readonly refreshTokens = new Map<string, Account>()
  private readonly experiments: Record<string, Assignment> = {}

  constructor() {
    for (const [example, { days, user }] of Object.entries(EXAMPLES)) {
      this.create({ createdAt: daysAgo(days), ...user }).example = example as ExampleName
    }
  }

  create(fields: Partial<User> & { phoneNumber: string }): Account {
    const id = 1001 + this.all.length
    const user = {
      id,
      points: 0,
      allTimePoints: 0,
      hasUserCompletedOnboarding: false,
      email: '',
      createdAt: daysAgo(0),
      firstName: '',
      lastName: '',
      signupCompleteSource: null,
      referralURL: referralLinkOf(`${fields.firstName?.toUpperCase() ?? 'ZUVI'}${id}`),
      ...fields,
    }
    const account = { user, experiments: { ...this.experiments }, isDeactivated: false }
    this.all.push(account)
    return account
  }

  /** Puts all accounts, including future ones, into these cohorts: a name, or a name with a value. */
  assign(cohorts: Record<string, string | Assignment>) {
    for (const [experiment, cohort] of Object.entries(cohorts)) {
      for (const held of [this.experiments, ...this.all.map((account) => account.experiments)]) {
        held[experiment] = typeof cohort === 'string' ? { name: cohort } : cohort
      }
    }
  }

  example = (name: ExampleName) => this.all.find((account) => account.example === name)!

  byId = (userId: unknown) => this.all.find(({ user }) => String(user.id) === String(userId))

  byPhoneNumber = (phoneNumber: unknown) =>
    this.all.find(({ user, isDeleted }) => !isDeleted && user.phoneNumber === phoneNumber)

  byAccessToken(jwt: string | undefined): Account | undefined {
    const holder = this.accessTokens.get(jwt ?? '')
    return holder && holder.expiresAt > Date.now() ? holder.account : undefined
  }

  signIn(account: Account): Tokens {
    // Used by the simulator's panel to restore a deleted example account.
    account.isDeleted = false
    const refreshToken = `refresh-${randomUUID()}`
    this.refreshTokens.set(refreshToken, account)
    return { jwt: this.refresh(refreshToken)!, refreshToken }
  }

  /** A new access token, unless the refresh token is unknown. */
  refresh(refreshToken: string): string | undefined {
    const account = this.refreshTokens.get(refreshToken)
    if (!account || account.isDeleted) return undefined
    const jwt = `access-${randomUUID()}`
    this.accessTokens.set(jwt, { account, expiresAt: Date.now() + TOKEN_LIFE })
    return jwt
  }

  expireAccessTokens = () => this.accessTokens.clear()

  revokeRefreshTokens = () => this.refreshTokens.clear()
}

/** Data per owner (an account, or all accounts of a server), created on first access. */
export function dataOf<Data extends object, Owner extends object = Account>(initial: (owner: Owner) => Data) {
  const held = new WeakMap<Owner, Data>()
  return (owner: Owner): Data => {
    if (!held.has(owner)) held.set(owner, initial(owner))
    return held.get(owner)!
  }
}

export function addPoints({ user }: Account, points: number) {
  user.points += points
  user.allTimePoints += points
}
