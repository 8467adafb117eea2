import type { Route } from '@playwright/test'
import { appReviewOf, offerEverySurvey, tasksOf } from '../server/api/tasks'
import { REFUSED_REPEAT } from '../server/faults'
import { failureFlash } from './support/accountSteps'
import { aMinuteLater, card, expectBalance, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { button } from './support/pageSteps'
import { surveyPage } from './support/partnerSteps'

const CLAIM = 'PUT /tasks/:id'
const REVIEW = 'POST /createAppReview'
const WITH_SURVEYS = { EMBEDDED_SURVEYS: 'first5' }

const form = (phone: PhoneDriver) => surveyPage(phone).getByTitle('Form').contentFrame()
const bitLabsRows = ({ front }: PhoneDriver) => front.getByRole('group', { name: 'minute survey' })

async function openAiSurvey(phone: PhoneDriver) {
  await expectFeed(phone)
  const tasks = await phone.page.evaluate(() => window.app.store.getState().task.currentTasks)
  await phone.open('Survey', { task: tasks.find(({ type }) => type === 'ai_survey') })
}

test('a form from the hub is paid once its claim has worked, without answering it again', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await phone.open('SurveyHome')
  await expect(bitLabsRows(phone)).toHaveCount(5)
  await button(phone, 'Claim').click()
  await phone.expectRoute('Survey')
  await expect(form(phone).locator('code')).toContainText('?userid=1001&emailaddress=ann%40example.com')

  server.next(CLAIM, 400)
  await form(phone).getByRole('button', { name: 'Submit twice' }).click()
  await expect(phone.front).toContainText('There has been an error. Please try again')
  await button(phone, 'Try Again').click()
  await expect(phone.front).toContainText('You just earned 100 points for completing the survey.')
  expect(server.calls(CLAIM)).toHaveLength(2)
  expect(await phone.events('Complete Survey')).toMatchObject([{ surveyURL: `${server.url}/site/form` }])

  await button(phone, 'Continue').click()
  await phone.expectRoute('SurveyHome')
  await expect(button(phone, 'Claim')).toBeHidden()
  await button(phone, 'Close').click()
  await expectBalance(phone, 4300)
})

test('the intro survey leads on to an AI survey and the app review', async ({ phone, server }) => {
  const tasks = tasksOf(server.account('ben'))
  tasks.incomplete = tasks.incomplete.filter(({ Survey }) => Survey)
  await phone.start({ user: 'ben', experiments: WITH_SURVEYS })
  await expectFeed(phone)
  const deck = phone.front.getByRole('region', { name: 'Claims' })
  await deck.getByRole('button', { name: 'Claim', exact: true }).click()
  await form(phone).getByRole('button', { name: 'Submit', exact: true }).click()
  await aMinuteLater(phone)
  await button(phone, 'Continue').click()
  await expect
    .poll(() => phone.page.evaluate(() => window.app.store.getState().task))
    .toMatchObject({ currentTasks: [{ type: 'ai_survey' }], shouldShowAppReview: true })
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, an answered survey whose claim failed is claimed after a restart, without its form`, async ({
    phone,
    server,
  }) => {
    offerEverySurvey(server.account('ann'))
    await phone.start({ user: 'ann', os })
    await openAiSurvey(phone)
    server.next(CLAIM, 400, 2)
    await surveyPage(phone).getByRole('button', { name: 'Submit twice' }).click()
    await expect(button(phone, 'Try Again')).toBeVisible()

    await phone.restart()
    await openAiSurvey(phone)
    await button(phone, 'Try Again').click()
    await expect(phone.front).toContainText('You just earned 300 points')
    expect(server.calls(CLAIM)).toHaveLength(3)
  })
}

test('an AI survey can be left unclaimed, and pays once however often it reports its end', async ({
  phone,
  server,
}) => {
  offerEverySurvey(server.account('ann'))
  await phone.start({ user: 'ann' })
  await openAiSurvey(phone)
  await surveyPage(phone).getByRole('button', { name: 'Close' }).click()
  await openAiSurvey(phone)
  await surveyPage(phone).getByRole('button', { name: 'Submit twice' }).click()
  await expect(phone.front).toContainText('You just earned 300 points')
  expect(server.calls(CLAIM)).toHaveLength(1)
})

test('an answered survey says that its reward is slow', async ({ phone, server }) => {
  offerEverySurvey(server.account('ann'))
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await openAiSurvey(phone)
  const release = server.hold(CLAIM)
  await surveyPage(phone).getByRole('button', { name: 'Submit twice' }).click()
  await expect.poll(() => server.calls(CLAIM)).toHaveLength(1)
  await phone.page.clock.fastForward(8000)
  await expect(phone.front).toContainText('Your reward is taking longer than usual.')
  release()
  await expect(phone.front).toContainText('You just earned 300 points')
})

test('a claim that fails after its survey was closed is reported', async ({ phone, server, page }) => {
  offerEverySurvey(server.account('ann'))
  await phone.start({ user: 'ann' })
  await openAiSurvey(phone)
  const claim = new Promise<Route>((resolve) => void page.route(/\/tasks\/\d+$/, resolve))
  await surveyPage(phone).getByRole('button', { name: 'Submit twice' }).click()
  await expectBalance(phone, 4500)
  await button(phone, 'Close').click()
  await phone.expectRoute('TaskList')
  await (await claim).fulfill({ status: 400, json: {} })
  await expect(failureFlash(phone)).toBeVisible()
  await expectBalance(phone, 4200)
})

test('a claim that can be neither confirmed nor refused is not called an error, and once it shows as paid it is a success', async ({
  phone,
  server,
}) => {
  offerEverySurvey(server.account('ann'))
  await phone.start({ user: 'ann' })
  await openAiSurvey(phone)
  const endOutage = server.always('GET /tasks/incomplete', 400)
  server.next(CLAIM, 'lost')
  await surveyPage(phone).getByRole('button', { name: 'Submit twice' }).click()
  await expect(phone.front).toContainText("We couldn't confirm your claim.")
  await expect(button(phone, 'Continue')).toBeVisible()

  endOutage()
  server.next(CLAIM, REFUSED_REPEAT)
  await button(phone, 'Try Again').click()
  await expect(phone.front).toContainText('You just earned 300 points')
  await button(phone, 'Continue').click()
  await expectBalance(phone, 4500)
})

test('a screen-out names what it paid, and only once it has', async ({ phone, server }) => {
  offerEverySurvey(server.account('ann'))
  await phone.start({ user: 'ann' })
  await openAiSurvey(phone)
  server.next('POST /tasks/:id/screened-out', 400)
  await surveyPage(phone).getByRole('button', { name: 'Screen out' }).click()
  await button(phone, 'Try Again').click()
  await expect(phone.front).toContainText("You've earned 10 points for your time.")
  await button(phone, 'Continue').click()
  await expectBalance(phone, 4210)
  expect(server.calls(CLAIM)).toEqual([])
})

test('a refused app review keeps its answer, and the store prompt follows only a saved "Yes!"', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann' })
  await phone.open('AppReviewSurvey')
  server.next(REVIEW, 400, 2)
  await expect(button(phone, 'Yes!')).toBeVisible()
  await button(phone, 'Yes!').click()
  await expect(failureFlash(phone)).toBeVisible()
  await button(phone, 'Not sure yet').click()
  await phone.front.getByRole('textbox', { name: 'Feedback' }).fill('More shops')
  await button(phone, 'Submit').click()
  await expect.poll(() => server.calls(REVIEW)).toHaveLength(2)
  await expect(button(phone, 'Submit')).toBeEnabled()
  await button(phone, 'No Comment').click()
  await expect(phone.front).toContainText('You just earned 20 points')
  expect(appReviewOf(server.account('ann')).review).toEqual({ rating: 0, feedback: 'More shops' })
  expect(await phone.callsTo('StoreReview.requestReview')).toEqual([])

  const release = server.hold('GET /user')
  await button(phone, 'Continue').click()
  await phone.expectRoute('TaskList')
  release()
  await phone.open('AppReviewSurvey')
  await button(phone, 'Yes!').click()
  await expect(phone.page.getByRole('alertdialog', { name: 'Enjoying Zuvi?' })).toBeVisible()
})

test('both partners pay for a survey, and BitLabs has its web wall on iOS', async ({ phone, page }) => {
  await phone.start({ user: 'ann', experiments: WITH_SURVEYS })
  await expectFeed(phone)
  await card(phone, 'Highest Qualification Surveys').getByRole('button', { name: 'Start' }).click()
  await page.getByRole('dialog', { name: 'TapResearch' }).getByRole('button', { name: 'Complete a survey' }).click()
  await expectBalance(phone, 4450)
  expect(await phone.events('Open Tap Research')).toHaveLength(1)

  await expect(bitLabsRows(phone).first()).toHaveAccessibleName('4 minute survey')
  await bitLabsRows(phone).first().getByRole('button', { name: 'Start' }).click()
  await surveyPage(phone).getByRole('button').click()
  await expect(surveyPage(phone).getByText('You have earned 180 points')).toBeVisible()
  await button(phone, 'Close').click()
  await expectBalance(phone, 4630)
  await expect(bitLabsRows(phone).first()).toHaveAccessibleName('18 minute survey')

  await button(phone, 'View More Bitlabs Surveys').click()
  const wall = phone.front.getByTitle('BitLabs').contentFrame()
  await expect(wall.locator('code')).toContainText('/?uid=1001&token=simulated&display_mode=surveys&os=ios')
  await wall.getByRole('button', { name: '2 minutes, 75 points' }).click()
  await expect(wall.getByText('You have earned 255 points')).toBeVisible()
  await button(phone, 'Close').click()
  await expectBalance(phone, 4705)
  await phone.open('EthnicitySurvey')
  await form(phone).getByRole('button', { name: 'Submit', exact: true }).click()
  await expect(phone.front).toContainText('Thanks for letting us know!')
})

test('partners without surveys say so or show nothing until they have some, and the Android wall still pays', async ({
  phone,
  page,
}) => {
  await page.clock.install()
  await phone.always('BitLabs.getSurveys', 'silence')
  await phone.always('TapSdkAdapter.canShowContentForPlacement', 'noContent')
  await phone.start({ user: 'ann', os: 'android', experiments: WITH_SURVEYS })
  await expectFeed(phone)
  const placeholders = phone.front.getByTestId('task-skeleton')
  await expect(placeholders).toHaveCount(5)
  await page.clock.fastForward(20_000)
  await expect(placeholders).toHaveCount(5)
  await page.clock.fastForward(10_000)
  await expect(placeholders).toHaveCount(0)
  await phone.always('BitLabs.getSurveys', 'error')
  await page.clock.fastForward(60_000)
  await phone.always('BitLabs.getSurveys', 'surveys')
  await page.clock.fastForward(60_000)
  await expect(bitLabsRows(phone)).toHaveCount(5)

  await card(phone, 'Highest Qualification Surveys').getByText('Tap Research').click()
  await page.getByRole('alertdialog', { name: 'No Surveys Available' }).getByRole('button').click()

  await phone.always('BitLabs.getSurveys', 'none')
  await phone.next('BitLabs.views', 'completed')
  await button(phone, 'View More Bitlabs Surveys').click()
  await expect.poll(() => phone.events('BitLabs Reward')).toMatchObject([{ reward: 180 }])
  await expectBalance(phone, 4380)
  await expect.poll(() => phone.events('[Embedded Surveys] BitLabs Surveys List Not Available ')).toHaveLength(1)
})
