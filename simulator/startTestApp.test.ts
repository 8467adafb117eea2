import { expect, test } from 'vitest'
import { getAppControls } from '../src/store/zuvi/zuviOperations'
import { startTestApp } from './startTestApp'

test('a call that a test leaves running ends with that test, even one that concerns no user', async ({
  onTestFinished,
}) => {
  let leftRunning: Promise<unknown>
  // These run last to first, so this one comes after the test app's own.
  onTestFinished(() => expect(leftRunning).resolves.toMatchObject({ error: { message: 'The app was closed' } }))
  const { server, dispatch } = await startTestApp()
  server.always('GET /app/controls', 'silent')

  leftRunning = dispatch(getAppControls())
})
