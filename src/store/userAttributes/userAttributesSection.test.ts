import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { SECOND } from '../../utils/time'
import { getUserAttributes } from './userAttributesOperations'

test.each([400, 'html', 'empty'] as const)('a fetch that meets %s gives nothing and takes nothing', async (fault) => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getUserAttributes())
  vi.setSystemTime(Date.now() + 6 * SECOND)
  server.next('GET /user/attributes', fault)

  expect(await dispatch(getUserAttributes()).unwrap()).toEqual({})
  expect(state().userAttributes).toMatchObject({ date_of_birth: '1991-04-17', zipcode: '90012' })
})

test('attributes are asked for once in five seconds, and one that the server drops is gone', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getUserAttributes())
  server.next('GET /user/attributes', { status: 200, body: { zipcode: 10001, sex: null } })
  await dispatch(getUserAttributes())
  expect(server.calls('GET /user/attributes')).toHaveLength(1)

  vi.setSystemTime(Date.now() + 6 * SECOND)
  await dispatch(getUserAttributes())
  expect(state().userAttributes).toEqual({ zipcode: '10001' })
})
