/*
 * Checks which root stack is chosen from the server's controls, the session and the user, for an
 * app at version 5.9. Each state is built on the reducer's own initial state, so a case names just
 * what differs from it.
 */
import { expect, test } from 'vitest'
import { rootReducer } from '../store/rootReducer'
import { chooseRootStack } from './rootStackRules'

const done = { hasUserCompletedOnboarding: true }
const fromWeb = { signupCompleteSource: 'webToApp' }

test.each([
  ['maintenance comes before an update', { appMaintenanceEnabled: true, minAppVersion: '6' }, done, 'maintenance'],
  ['versions compare as numbers', { minAppVersion: '5.10' }, done, 'update'],
  ['a visitor must update too', { minAppVersion: '5.10' }, null, 'update'],
  ['the minimum itself will do', { minAppVersion: '5.9.0' }, done, 'app'],
  ['a visitor gets the launch screen', {}, null, 'launch'],
  ['a new user is onboarded', {}, {}, 'onboarding'],
  ['who signed up on the web gets the short onboarding', {}, fromWeb, 'webToAppOnboarding'],
  ['and the app after it', {}, { ...fromWeb, ...done }, 'app'],
])('%s', (_, controls, user, stack) => {
  const { auth } = rootReducer(undefined, { type: 'start' })
  // A null user means a visitor: logged out, with a null id. An empty object is a logged-in user
  // with an id and no other changes.
  const state = {
    zuvi: { controls },
    auth: { ...auth, isLoggedIn: user !== null, currentUser: { ...auth.currentUser, id: user && 1001, ...user } },
  }
  expect(chooseRootStack(state, '5.9')).toBe(stack)
})

test.each([{ jwt: 'access' }, { refreshToken: 'refresh' }, { jwt: 'refreshed', isLoggedIn: true }])(
  'a session with %o but no user record waits for the record',
  (session) => {
    const { auth, zuvi } = rootReducer(undefined, { type: 'start' })
    expect(chooseRootStack({ zuvi, auth: { ...auth, ...session } }, '5.9')).toBe('loadingAccount')
  },
)
