import { expect, test } from 'vitest'
import { startTestPhone } from '../simulator/startTestApp'

test('only the server’s own pages get the tokens of an example account', async () => {
  const { server } = await startTestPhone()
  const signIn = (origin: string) =>
    fetch(`${server.url}/simulator/signIn`, { method: 'POST', headers: { origin }, body: '{"name":"ben"}' })

  const { jwt } = await (await signIn(server.url)).json()
  expect(server.accounts.byAccessToken(jwt)).toBe(server.account('ben'))
  expect((await signIn('http://localhost:9')).status).toBe(400)
})
