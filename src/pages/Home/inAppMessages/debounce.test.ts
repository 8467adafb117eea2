import { expect, test, vi } from 'vitest'
import { debounce } from './debounce'

test('of calls in quick succession only the last is carried out, after the wait', () => {
  vi.useFakeTimers({ now: 0 })
  const done: unknown[] = []
  const search = debounce((text: string) => done.push([text, Date.now()]))

  for (const text of ['a', 'ab', 'abc']) {
    search(text)
    vi.advanceTimersByTime(100)
  }
  vi.runAllTimers()

  expect(done).toEqual([['abc', 500]])
})
