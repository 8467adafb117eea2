import { safeParse } from 'valibot'
import { expect, test } from 'vitest'
import type { Schema } from '../fields'
import { CashoutInformation, CashoutVerifyResult, PastCashouts } from './cashout'
import { ChecklistStatus } from './checklist'
import { OffersResponse } from './offers'
import { IncompleteTasksAnswer, ScreenOutAnswer } from './task'
import { CurrentUserAnswer } from './user'
import { VideoStreakAnswer } from './videos'

const user = { id: 1, points: 5, hasUserCompletedOnboarding: true }
const task = { id: 1, type: 'transaction' }
const userWith = (fields: object) => ({ currentUser: { ...user, ...fields } })
const tasks = (list: unknown) => ({ noRecentTasks: false, tasks: list })

test.each<[string, Schema, unknown, object]>([
  ['points as text', CurrentUserAnswer, userWith({ points: '1200.4' }), userWith({ points: 1200 })],
  ['an invalid link', CurrentUserAnswer, userWith({ referralURL: 7 }), userWith({ referralURL: undefined })],
  ['an unknown field', CurrentUserAnswer, userWith({ hasCar: 'yes' }), userWith({ hasCar: 'yes' })],
  ['a broken task among others', IncompleteTasksAnswer, tasks([null, task, { type: 'survey' }]), tasks([task])],
  ['no task list', IncompleteTasksAnswer, tasks(null), tasks([])],
  [
    'an invalid merchant',
    IncompleteTasksAnswer,
    tasks([{ ...task, Transaction: { merchantName: {}, category: 'Food' } }]),
    tasks([{ Transaction: { merchantName: '', category: [] } }]),
  ],
  ['a screen-out with one amount', ScreenOutAnswer, { amount: 10 }, { amount: 10 }],
  ['only a balance', CashoutInformation, { points: 4000, cashoutLimit: 0 }, { email: '', cashoutLimit: 3000 }],
  ['no reviews', PastCashouts, { cashouts: [{ id: 'a' }], cashoutReviews: null }, { cashoutReviews: undefined }],
  ['a held cash-out', CashoutVerifyResult, { facetecEnabled: false, isCashoutInReview: 1, link: 'x' }, { link: '' }],
  [
    'an offer without details',
    OffersResponse,
    { games: [{ id: 1, name: 'Bare', displayDetails: null }] },
    { actions: [], games: [{ goals: [], displayDetails: { instructions: [] } }] },
  ],
])('an answer with %s is usable', (_, schema, body, expected) => {
  expect(safeParse(schema, body)).toMatchObject({ success: true, output: expected })
})

test.each<[string, Schema, unknown]>([
  ['a user without the onboarding flag', CurrentUserAnswer, userWith({ hasUserCompletedOnboarding: undefined })],
  ['an empty text for a balance', CurrentUserAnswer, userWith({ points: '' })],
  ['null for a balance', CashoutInformation, { points: null }],
  ['a text for the task list', IncompleteTasksAnswer, tasks('none')],
  ['a broken past cash-out', PastCashouts, { cashouts: [{ id: 1 }, {}] }],
  ['a broken review', PastCashouts, { cashouts: [], cashoutReviews: [null] }],
  [
    'a broken checklist task',
    ChecklistStatus,
    { showDataLinkChecklistExperience: true, activeUserDataLinkLevel: { UserDataLinkLevelTasks: [{}] } },
  ],
  ['only unknown fields', VideoStreakAnswer, { message: 'OK' }],
])('an answer with %s fails', (_, schema, body) => {
  expect(safeParse(schema, body).success).toBe(false)
})
