import { expect, test } from './support/journey'

const FIRST_READS = [
  'GET /cashout',
  'GET /offers',
  'GET /spotlightFeatures',
  'GET /tasks/incomplete',
  'GET /video/streak',
]

test('a stored token brings its user to Home, with their points', async ({ phone }) => {
  await phone.start({ user: 'ann' })

  await expect(phone.page.getByRole('button', { name: '5,150 PTS' })).toBeVisible()
  expect(await phone.callsTo('Mixpanel.identify')).toContainEqual(['1001'])
})

test('the app starts though its partners fail', async ({ phone }) => {
  for (const call of ['Sentry.init', 'Sentry.wrap', 'Branch.subscribe', 'Radar.onLocation', 'PushMessaging.onOpened']) {
    await phone.always(call, 'failure')
  }
  await phone.always('AppsFlyer.initialise', 'silence')
  await phone.start({ user: 'ann' })

  await expect(phone.page.getByRole('button', { name: '5,150 PTS' })).toBeVisible()
  await expect.poll(() => phone.callsTo('SplashScreen.hideSplash')).toHaveLength(1)
})

test('tokens that the server no longer knows end on the launch screen, with a word about it', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann' })
  await expect(phone.page.getByRole('button', { name: '5,150 PTS' })).toBeVisible()
  server.accounts.expireAccessTokens()
  server.accounts.revokeRefreshTokens()

  await phone.restart()

  await phone.expectRoute('Launch')
  await expect(phone.page.getByRole('alertdialog')).toContainText('You have been signed out. Please sign in again.')
  await expect(phone.page.getByRole('alert')).toHaveCount(0)
  expect(server.calls('POST /refreshAccessToken')).toHaveLength(1)
  expect(await phone.page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toMatch(/ann@|access-/)
})

test('the launch screen and sign-in open without the script for those who are signed in', async ({ phone }) => {
  await phone.page.route('**/SignedIn-*.js', (script) => script.abort())
  await phone.start()
  await expect(phone.front.getByRole('button', { name: 'Next slide' })).toBeVisible()

  for (const name of ['PhoneSignin', 'PhoneVerify']) {
    await phone.open(name)
    await phone.expectRoute(name)
    await expect(phone.front.getByRole('textbox')).toBeVisible()
  }
})

test('a member whose script does not arrive is told so, and reaches Home once it comes', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.page.route('**/SignedIn-*.js', (script) => script.abort())
  await phone.page.reload()
  await expect(phone.page.getByText("This page didn't load")).toBeVisible()

  await phone.page.unroute('**/SignedIn-*.js')

  await expect(
    phone.front.getByRole('region', { name: 'Claims' }).getByRole('button', { name: 'Claim', exact: true }),
  ).toBeVisible()
})

test('a member whose record does not arrive is told so, and reaches Home once it comes', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await phone.page.addInitScript(() => localStorage.removeItem('root'))
  server.accounts.expireAccessTokens()
  server.next('GET /user', 401)
  const recover = server.always('GET /user', 400)

  await phone.restart()
  await expect(phone.front.getByRole('heading')).toHaveText("We couldn't load your account")
  await expect.poll(() => server.calls('POST /refreshAccessToken')).not.toEqual([])
  recover()
  await phone.expectRoute('TaskList')

  server.always('GET /user', 400)
  await phone.restart()
  await phone.front.getByRole('button', { name: 'Log out' }).click()
  await phone.expectRoute('Launch')
})

test("Home's first requests leave while its script still loads, and once", async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS: 'test' } })
  await phone.page.waitForFunction(() => localStorage.getItem('root')?.includes('"quickGamingRewards":["'))
  const before = server.calls().length
  const reads = () =>
    server
      .calls()
      .slice(before)
      .map(({ call }) => call)
      .filter((call) => FIRST_READS.includes(call))
      .sort()

  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await phone.page.route('**/SignedIn-*.js', (script) => released.then(() => script.continue()))
  await phone.page.reload({ waitUntil: 'commit' })
  await expect.poll(reads).toEqual(FIRST_READS)

  release()
  await phone.expectRoute('TaskList')
  await expect(phone.front.getByRole('region', { name: 'Claims' })).toBeVisible()
  expect(reads()).toEqual(FIRST_READS)
})
