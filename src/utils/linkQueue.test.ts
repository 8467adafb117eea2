import { expect, onTestFinished, test, vi } from 'vitest'
import { followLinks, holdLinks, queueLink } from './linkQueue'
import { endUserSession } from './sameUser'
import { pause } from './time'

function listen() {
  const follow = vi.fn()
  onTestFinished(followLinks(follow))
  return () => pause(0).then(() => follow.mock.calls.flat())
}

test('a link that came before Home listened is followed once', async () => {
  queueLink('early')
  await pause(0)

  expect(await listen()()).toEqual(['early'])
  expect(await listen()()).toEqual([])
})

test('a link keeps waiting when one page hands its hold over to the next', async () => {
  const followed = listen()
  const releaseFirst = holdLinks()
  queueLink('held')
  releaseFirst()
  const releaseSecond = holdLinks()
  expect(await followed()).toEqual([])

  releaseSecond()
  expect(await followed()).toEqual(['held'])
})

test('links that a result has kept waiting wait for the next try too, until a new one comes', async () => {
  const followed = listen()
  const closeStart = holdLinks('afterResult')
  const endWork = holdLinks()
  queueLink('during a cancelled try')
  endWork()
  expect(await followed()).toEqual(['during a cancelled try'])

  const closeResult = holdLinks('result')
  queueLink('during the result')
  expect(await followed()).toHaveLength(1)
  closeResult()
  expect(await followed()).toHaveLength(1)
  queueLink('new')
  expect(await followed()).toEqual(['during a cancelled try', 'during the result', 'new'])
  closeStart()
})

test('a waiting link is not followed for the next user', async () => {
  queueLink('of the last user')
  endUserSession()

  expect(await listen()()).toEqual([])
})
