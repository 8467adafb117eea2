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

test('a waiting link is not followed for the next user', async () => {
  queueLink('of the last user')
  endUserSession()

  expect(await listen()()).toEqual([])
})
