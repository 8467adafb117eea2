import { expect, test } from 'vitest'
import { awaitPerson, personIsBack, personsAnswer } from './personsAnswer'

test('a partner whose screen never reports back is waited for until the next press only', async () => {
  void awaitPerson(new Promise(() => {}))
  expect(personsAnswer.isAwaited()).toBe(true)
  personIsBack()
  expect(personsAnswer.isAwaited()).toBe(false)

  const alert = awaitPerson(Promise.resolve('OK'))
  expect(personsAnswer.isAwaited()).toBe(true)
  expect(await alert).toBe('OK')
  expect(personsAnswer.isAwaited()).toBe(false)
})
