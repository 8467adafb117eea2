import { expect, test } from './journey'

test('a stored token brings its user to Home, with their points', async ({ phone }) => {
  await phone.start({ user: 'ann' })

  await expect(phone.page.getByText('4,200 PTS')).toBeVisible()
  expect(await phone.callsTo('Mixpanel.identify')).toContainEqual(['1001'])
})
