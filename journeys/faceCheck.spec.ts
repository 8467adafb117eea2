import { cashoutOf } from '../server/api/cashout'
import {
  browser,
  button,
  cutOff,
  expectOutcome,
  openOutcome,
  PAST,
  SCAN,
  tapTenTimes,
  toFaceCheck,
  verify,
} from './support/cashoutSteps'
import { expect, test } from './support/journey'
import { dialog } from './support/pageSteps'

const FACE_CHECK = 'POST /cashout/verifyFacetecAndSend'
const SESSION = 'GET /facetec/session-token'

test('a cancelled face check starts anew with a new session, and a retry keeps it', async ({ phone, server }) => {
  cashoutOf(server.account('fay')).scanVerdicts = ['retry']
  await toFaceCheck(phone)
  const camera = dialog(phone, 'FaceTec')

  await tapTenTimes(button(phone.front, 'Verify'))
  await button(camera, 'Cancel').click()
  await verify(phone)
  await button(camera, 'Look into the camera').click()
  await expect.poll(() => server.calls(FACE_CHECK)).toHaveLength(1)
  await button(camera, 'Look into the camera').click()

  await expectOutcome(phone, 'Cash Out Successful', '$12.35')
  const [first, second] = server.calls(FACE_CHECK).map(({ body }) => String(body.faceScan))
  expect(second).toBe(first)
  expect(server.calls(SESSION)).toHaveLength(2)
  expect(await phone.callsTo(SCAN)).toHaveLength(2)
  await phone.front.getByRole('button', { name: 'Open again' }).dispatchEvent('click')
  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $12.35 reward')
})

test('a failed face check ends under review, also when the native check refuses the answer', async ({
  phone,
  server,
}) => {
  cashoutOf(server.account('fay')).scanVerdicts = ['fail']
  await phone.always(SCAN, 'scan')
  await phone.always('FaceTecModule.handleLivenessResponse', 'failure')
  await toFaceCheck(phone)
  await verify(phone)

  await expectOutcome(phone, 'Cash Out Under Review', '$12.35')
})

test('a face check whose answer is lost needs no second scan', async ({ phone, server }) => {
  await phone.always(SCAN, 'scan')
  await toFaceCheck(phone)
  const reconnect = await cutOff(server, FACE_CHECK, () => verify(phone))
  await expect(openOutcome(phone)).toBeVisible()

  // Hold the responses to the page's own polling until after the press.
  const release = server.hold(PAST)
  reconnect()
  await verify(phone)
  release()
  await expectOutcome(phone, 'Cash Out Successful', '$12.35')
  expect([server.calls(FACE_CHECK).length, (await phone.callsTo(SCAN)).length]).toEqual([1, 1])
})

test('a face check during which the app is closed is told at the next start, and leaves nothing to pay', async ({
  phone,
  server,
}) => {
  await phone.always(SCAN, 'scan')
  await toFaceCheck(phone)
  server.hold(FACE_CHECK)
  await verify(phone)
  await expect.poll(() => server.account('fay').user.points).toBe(0)
  await phone.restart()
  await phone.expectRoute('CashoutSuccessPage')
  await expectOutcome(phone, 'Cash Out Successful', '$12.35')

  await phone.restart()
  await phone.open('Cashout')
  await expect(phone.front).toContainText('0 pts=$0.00')
  await button(phone.front.getByRole('group', { name: '12,345 pts' }), 'View').click()
  await expect(browser(phone).frameLocator('iframe').getByRole('heading')).toHaveText('Your $12.35 reward')
  expect(server.calls(FACE_CHECK)).toHaveLength(1)
})

test('a face check without its keys says so and cannot start', async ({ phone, server }) => {
  server.next('GET /facetec/keys', 400)
  await toFaceCheck(phone)

  await expect(phone.front.getByRole('alert')).toHaveText('Unable to initialize verification. Please try again later.')
  await expect(button(phone.front, 'Verify')).toBeDisabled()
  await button(phone.front, 'Back').click()
  await phone.expectRoute('CashoutInstructions')
})
