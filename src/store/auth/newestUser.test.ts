import { expect, test } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { getCurrentUser, updateUser } from './authOperations'

const READ = 'GET /user'
const UPDATE = 'POST /user/update'

/** Requests start and are answered in the order that the test chooses, which the local server cannot arrange. */
async function startNewcomer() {
  const app = await startTestApp({ user: 'cleo' })
  const before = app.state().auth.currentUser
  let requests = 0
  function start(fields?: object) {
    const { pending, fulfilled } = fields ? updateUser : getCurrentUser
    const meta = { requestId: `request ${requests++}`, arg: fields }
    app.dispatch({ type: pending.type, meta })
    return function answer(changes = fields) {
      const payload = { currentUser: { ...before, ...changes }, jwt: app.state().auth.jwt }
      app.dispatch({ type: fulfilled.type, meta, payload })
    }
  }
  return { ...app, start, user: () => app.state().auth.currentUser }
}

test.each([
  ['update', { zipCode: '90012' }],
  ['read', undefined],
])('a slow %s does not undo the end of onboarding, whichever began first', async (_, fields) => {
  for (const slowBeginsFirst of [true, false]) {
    const { start, user } = await startNewcomer()
    const early = slowBeginsFirst && start(fields)
    const answerCompletion = start({ hasUserCompletedOnboarding: true })
    const answerSlow = early || start(fields)

    answerCompletion()
    answerSlow()

    expect(user()).toMatchObject({ hasUserCompletedOnboarding: true, ...fields })
  }
})

test('of two updates of one field the later one stands', async () => {
  const { start, user } = await startNewcomer()
  const answerFirst = start({ firstName: 'Cle' })
  start({ firstName: 'Cleo' })()
  answerFirst()

  expect(user().firstName).toBe('Cleo')
})

test('an older read gives way to a newer one, without another request', async () => {
  const { start, user, state } = await startNewcomer()
  const answerOlder = start()
  start()({ points: 500 })
  answerOlder({ points: 100 })

  expect(user().points).toBe(500)
  expect(state().auth.isFetchingUser).toBe(false)
})

test('a read that an update has overtaken is repeated', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const release = server.hold(READ)
  const reading = dispatch(getCurrentUser())
  await expect.poll(() => server.calls(READ)).toHaveLength(2)
  await dispatch(updateUser({ firstName: 'Anna' }))
  server.account('ann').user.points = 7000

  release()
  await reading

  expect(state().auth.currentUser.firstName).toBe('Anna')
  await expect.poll(() => state().auth.currentUser.points).toBe(7000)
  expect(server.calls(UPDATE)).toHaveLength(1)
})
