import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { awaitRead } from './awaitRead'
import { createAppAsyncThunk } from './createAppAsyncThunk'
import { getActiveChecklist } from './dataLinkChecklist/dataLinkChecklistOperations'
import { fresh } from './freshFetch'
import { getPlaidLinkToken } from './linkedAccount/cards/cardOperations'
import { getReceiptSyncs } from './linkedAccount/linkedAccountOperations'
import { hideModal } from './modal/modalSection'

const STATUS = 'GET /datalink/status'

test('a read that its window skips gets the outcome of the last run; a retry is never skipped', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann' })
  const read = (isRetry = false) => dispatch(awaitRead(getActiveChecklist, undefined, { isRetry }))
  server.next(STATUS, 404)

  const whileRunning = await Promise.allSettled([read(), read()])
  expect(whileRunning).toMatchObject([{ status: 'rejected' }, { status: 'rejected' }])
  await expect(read()).rejects.toBeDefined()
  expect(server.calls(STATUS)).toHaveLength(1)

  const retried = await read(true)
  expect(await read()).toEqual(retried)
  expect(server.calls(STATUS)).toHaveLength(2)
})

test('a retry that will be repeated anyway sends one request', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann' })
  server.always(STATUS, 500)
  const retry = awaitRead(getActiveChecklist, undefined, { isRetry: true, isAutomatic: true })
  await expect(dispatch(retry)).rejects.toBeDefined()
  expect(server.calls(STATUS)).toHaveLength(1)
})

test('a read that fails has one event, and none more for each automatic repeat', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann' })
  server.always('GET /receipts/syncs', 400)
  const read = (kind?: { isRetry: boolean; isAutomatic: boolean }) =>
    dispatch(awaitRead(getReceiptSyncs, { page: 1, retailer: 'target' }, kind)).catch(() => {})
  await read()
  await read({ isRetry: true, isAutomatic: true })
  expect(phone.events('Receipt sync history error')).toHaveLength(1)
  await read({ isRetry: true, isAutomatic: false })
  expect(phone.events('Receipt sync history error')).toHaveLength(2)
})

test('a fresh read answers for the older runs with its argument, and for no others', async () => {
  const { dispatch } = await startTestApp({ user: 'ann' })
  const answers: ((text: string) => void)[] = []
  const getPage = createAppAsyncThunk('getPage', (_page: number) => new Promise<string>((done) => answers.push(done)))
  const runs = [getPage(1), getPage(2), fresh(getPage(1)), fresh(getPage(1))].map((run) => dispatch(run).unwrap())

  for (const [index, text] of ['oldest', 'other page', 'older', 'newest'].entries()) answers[index](text)

  expect(await Promise.all(runs)).toEqual(['newest', 'other page', 'newest', 'newest'])
})

test('a retry does not reopen the error dialog', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann' })
  server.always('*', 404)
  await expect(dispatch(awaitRead(getPlaidLinkToken, undefined))).rejects.toBeDefined()
  expect(state().modal.id).toBe('Error')
  dispatch(hideModal(state().modal.serial))

  await expect(dispatch(awaitRead(getPlaidLinkToken, undefined, { isRetry: true }))).rejects.toBeDefined()
  expect(state().modal.id).toBe('')
})
