import { expect, onTestFinished, test, vi } from 'vitest'
import { checklistOf } from './api/checklist'
import { cardsOf } from './api/linking'
import { offersOf } from './api/offers'
import { tasksOf } from './api/tasks'
import { startServer } from './server'
import { START_COHORTS } from './startCohorts'

/** A user who signed up, or Eve, on Wednesday of week 0. */
async function start(example?: 'eve') {
  const goToWeek = (week: number) => vi.setSystemTime(new Date(2026, 5, 3 + 7 * week, 12))
  goToWeek(0)
  const server = await startServer({ experiments: START_COHORTS })
  onTestFinished(() => {
    vi.useRealTimers()
    return server.close()
  })
  const account = example ? server.account(example) : server.accounts.create({ phoneNumber: '+12025550142' })

  async function api(path: string, body?: object) {
    const headers = { authorization: server.accounts.signIn(account).jwt }
    const method = body ? 'POST' : 'GET'
    return (await fetch(`${server.url}/api/v1${path}`, { method, headers, body: JSON.stringify(body) })).json()
  }
  const site = (path: string, method = 'POST') => fetch(`${server.url}/site${path}`, { method })
  const claims = (type: string) =>
    tasksOf(account)
      .incomplete.filter((task) => task.type === type)
      .map(({ amount }) => amount)
  return { account, user: account.user, api, site, claims, goToWeek }
}

test('the extension pays its installation once, which finishes level 3, and then once a week', async () => {
  const { account, user, api, site, goToWeek } = await start()
  expect(await (await site('/desktop', 'GET')).text()).toContain(`action="?user=${user.id}"`)
  Object.assign(checklistOf(account), { level: 3, done: new Set(['email_link', 'location_rewards']) })
  for (const [week, points] of [0, 0, 1, 1].map((week) => [week, 400 + 10 * week])) {
    goToWeek(week)
    await site(`/desktop?user=${user.id}`)
    expect(user.points).toBe(points)
  }
  await api('/datalink/claimBonus', {})
  expect(user.points).toBe(410 + 300)
})

test('the credit bureau pays the first enrollment only, and none with an unknown token', async () => {
  const { user, api, site } = await start()
  const customer = {
    email: 'new@example.com',
    currentAddress: { street: '1 Main St', city: 'Boston', state: 'MA', zip: '02134' },
    name: { first: 'Nia', last: 'New' },
    phone: { area: '202', city: '555', number: '0142' },
  }
  expect((await site('/experian/registration/?load=unknown')).status).toBe(404)
  for (let times = 0; times < 2; times++) {
    const { token } = await api('/experian/fetchToken', { customer })
    const path = `/experian/registration/?load=${token}`
    expect(await (await site(path, 'GET')).text()).toContain('<button>Enroll</button>')
    await site(path)
    expect(user.points).toBe(1000)
  }
})

test.each([
  { who: undefined, weeks: 2 },
  { who: 'eve' as const, weeks: 0 },
])('ChatGPT and an inbox pay $weeks of the two weeks after linking (example account: $who)', async ({ who, weeks }) => {
  const { user, api, claims, goToWeek } = await start(who)
  const email = 'inbox@example.com'
  await api('/chatgpt/link', { email })
  await api('/email/link', { email })
  await api('/email/job', { email })
  const afterLinking = user.points
  let jobsAskedFor = 0
  for (const week of [0, 1, 1, 2]) {
    goToWeek(week)
    await api('/chatgpt/links')
    if ((await api('/email/linksv2')).links.at(-1).createJob) jobsAskedFor++
    await api('/email/job', { email })
  }
  expect(jobsAskedFor).toBe(weeks)
  expect(user.points - afterLinking).toBe(5 * weeks)
  expect(claims('email_sync')).toEqual(Array(weeks).fill(10))
  const { id } = (await api('/email/linksv2')).links.at(-1)
  if (!who) expect(await api(`/email/links/${id}/jobs?page=1`)).toHaveLength(weeks)
})

test('a gaming streak pays once a week from its second week, and ends after a week without a goal', async () => {
  const { account, user, api, site, claims, goToWeek } = await start()
  const streak = async () => (await api('/offers?platform=iOS')).streaks.weekly
  for (const week of [0, 1, 1, 2]) {
    goToWeek(week)
    const game = offersOf(account).offers.find(({ type, goals }) => type === 'game' && !goals.at(-1)?.completed)!
    await site(`/offer/${user.id}/${game.id}`)
  }
  expect(claims('gaming_week_streak_bonus')).toEqual([100, 150])
  goToWeek(3)
  expect(await streak()).toEqual({ weekStreak: 3, activeThisWeek: false })
  goToWeek(4)
  expect(await streak()).toEqual({ weekStreak: 0, activeThisWeek: false })
})

test('an invitation pays once the friend has linked a card and earned enough', async () => {
  const { account, user, api } = await start()
  await api('/referral/add', { referringUserID: 1001, firstName: 'Nia', lastName: 'New' })
  user.allTimePoints = 1000
  await api('/user')
  expect(user.points).toBe(0)
  cardsOf(account).hasEverLinked = true
  await api('/user')
  expect(user.points).toBe(250)
})
