import { expect, test } from 'vitest'
import { startTestPhone } from '../simulator/startTestApp'

test('a local page shows the address that it was called with, as text', async () => {
  const { server } = await startTestPhone()
  const page = await (await fetch(`${server.url}/site/offer/7?a=1&lt;b`)).text()
  expect(page).toContain('/site/offer/7?a=1&#38;lt;b')
})

test.each([
  ['GamingOnboarding/ShopIcon.png', 200],
  ['GamingOnboarding/ControllerIcon@3x.png', 200],
  ['GamingOnboarding/Unknown.png', 404],
  ['gem-lagoon.jpg', 200],
  ['..%2Fsite.ts', 404],
])('the picture %s answers %i', async (picture, status) => {
  const { server } = await startTestPhone()
  expect((await fetch(`${server.url}/site/assets/${picture}`)).status).toBe(status)
})
