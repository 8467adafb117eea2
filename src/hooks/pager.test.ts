import { expect, test, vi } from 'vitest'
import { createPager } from './pager'

/** A pager with page 1 loaded. Each page holds its own number, unless the test says otherwise. */
async function start() {
  vi.useFakeTimers()
  const fetchPage = vi.fn<(page: number) => Promise<number[]>>(async (page) => [page])
  const pager = createPager(fetchPage)
  async function rowsAfter(action: () => unknown, ms = 0) {
    action()
    await vi.advanceTimersByTimeAsync(ms)
    return pager.getState().rows
  }
  await rowsAfter(() => pager.focus('first'))
  return { pager, fetchPage, rowsAfter }
}

test('an empty page changes no rows and is not skipped', async () => {
  const { pager, fetchPage, rowsAfter } = await start()
  fetchPage.mockResolvedValueOnce([]).mockResolvedValueOnce([])
  expect(await rowsAfter(pager.refresh)).toEqual([1])
  expect(await rowsAfter(pager.loadMore)).toEqual([1])
  expect(pager.getState().mayHaveMore).toBe(false)
  expect(await rowsAfter(pager.loadMore)).toEqual([1, 2])
})

test.each([
  ['failed', () => Promise.reject(new Error('500')), 0],
  ['slow', () => new Promise<never>(() => {}), 10_000],
])('a %s page is reported and then loads by itself', async (status, response, ms) => {
  const { pager, fetchPage, rowsAfter } = await start()
  fetchPage.mockImplementationOnce(response)
  await rowsAfter(pager.loadMore, ms)
  expect(pager.getState().status).toBe(status)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(pager.getState()).toMatchObject({ status: 'loaded', rows: [1, 2] })
})

test('a page that arrives after a refresh is dropped', async () => {
  const { pager, fetchPage, rowsAfter } = await start()
  fetchPage.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 500, [2])))
  pager.loadMore()
  expect(await rowsAfter(pager.refresh, 1000)).toEqual([1])
})

test('a focus reloads the last page or starts over, as the page asks', async () => {
  const { pager, rowsAfter } = await start()
  await rowsAfter(pager.loadMore)
  expect(await rowsAfter(() => pager.focus('last'))).toEqual([1, 2])
  expect(await rowsAfter(() => pager.focus('first'))).toEqual([1])
})
