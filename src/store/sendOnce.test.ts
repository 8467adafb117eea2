import { afterEach, expect, test, vi } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { ApiError } from '../api/ApiError'
import { endUserSession, UserLeftError } from '../utils/sameUser'
import { linkChatGPTAccount } from './chatGPT/chatGPTOperations'
import { isOutcomeOpen, sendOnce } from './sendOnce'

const LINK = 'POST /chatgpt/link'
const LINKS = 'GET /chatgpt/links'
const OPEN = { name: 'OutcomeOpen' }

afterEach(() => void vi.useRealTimers())

test.each(['ios', 'android'] as const)('a link whose answer is lost is a link, and is sent once (%s)', async (os) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os })
  const before = server.account('ann').user.points
  server.next(LINK, 'lost')

  const account = await dispatch(linkChatGPTAccount()).unwrap()
  expect(state().chatGPT).toMatchObject({ linked: [account], isLinking: false, linkError: null })
  expect(server.calls(LINK)).toHaveLength(1)
  await expect.poll(() => state().auth.currentUser.points).toBe(before + 1000)
})

test.each([
  ['a lost answer that cannot be checked', 'lost', 400, OPEN],
  ['a call that never arrived', 'offline', undefined, OPEN],
  ['a failing server', 500, undefined, OPEN],
  ['a web page', 'html', undefined, OPEN],
  ['a refusal', 409, undefined, { errorType: 'accountExists' }],
] as const)('after %s only a refusal counts as a failure', async (_, fault, readFault, outcome) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  server.next(LINK, fault)
  if (readFault) server.next(LINKS, readFault)

  await expect(dispatch(linkChatGPTAccount()).unwrap()).rejects.toMatchObject(outcome)
  expect([!!state().chatGPT.linkError, state().modal.id]).toEqual(
    outcome === OPEN ? [false, 'OutcomeOpen'] : [true, ''],
  )
  expect(server.calls(LINK)).toHaveLength(1)
})

const noAnswer = () => Promise.reject(new ApiError('Network Error'))
const silence = () => new Promise<undefined>(() => {})

test('a silent server leaves the outcome open after ten seconds', async () => {
  vi.useFakeTimers()
  const outcome = sendOnce({ send: noAnswer, find: silence }).catch(isOutcomeOpen)
  await vi.advanceTimersByTimeAsync(10_000)
  await expect(outcome).resolves.toBe(true)
})

test('a log-out ends the read at once', async () => {
  const find = vi.fn(silence)
  const outcome = sendOnce({ send: noAnswer, find })
  await vi.waitFor(() => expect(find).toHaveBeenCalled())
  endUserSession()
  await expect(outcome).rejects.toBeInstanceOf(UserLeftError)
})
