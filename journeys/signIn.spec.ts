import { REFUSED_NUMBERS, TEXTED_CODE } from '../server/api/session'
import { errorDialog, nextButton, pressTwice, readError, sendCode, sendNumber, stopClock } from './support/accountSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { headings } from './support/pageSteps'

const SEND = 'POST /user/sendVerificationCode'
const VERIFY = 'POST /user/verifyAndLogin'
const ANN = '2133734253'

async function startAtNumber(phone: PhoneDriver) {
  await phone.start()
  await phone.open('PhoneSignin')
}

test('the launch slides follow taps, swipes and time', async ({ phone }) => {
  const { page, front } = phone
  await page.clock.install()
  await phone.start()
  await stopClock(phone)
  const getStarted = front.getByRole('button', { name: 'Get Started' })
  const tap = (x: number) => page.mouse.click(x, 400)
  async function swipe(from: number, to: number) {
    await page.mouse.move(from, 400)
    await page.mouse.down()
    await page.mouse.move(to, 400, { steps: 4 })
    await page.mouse.up()
  }

  for (let taps = 0; taps < 5; taps++) await tap(100)
  await expect(headings(phone)).toHaveText('Earn Cash On Everything')
  await page.clock.runFor(4000)
  await tap(100)
  await page.clock.runFor(4000)
  await expect(headings(phone)).toHaveText('Earn Cash On Everything')
  await page.clock.runFor(1100)
  await expect(headings(phone)).toHaveText('Cash Out Instantly')

  await swipe(180, 20)
  await expect(headings(phone)).toHaveText('Unlock Automatic Cash Back')
  await tap(300)
  await expect(headings(phone)).toHaveText('Scan Any Receipt')
  await tap(300)
  await expect(getStarted).toBeVisible()
  await page.clock.runFor(6000)
  await expect(headings(phone)).toHaveText('Play Fun Games To Earn More')
  await swipe(210, 380)
  await expect(headings(phone)).toHaveText('Scan Any Receipt')
  await expect(getStarted).toBeVisible()
})

test('a newcomer signs up, and the tokens lie in secure storage only', async ({ phone, server }) => {
  const { page, front } = phone
  await phone.start()
  for (let taps = 0; taps < 4; taps++) await front.getByRole('button', { name: 'Next slide' }).click()
  await front.getByRole('button', { name: 'Get Started' }).click()

  const number = front.getByRole('textbox', { name: 'Phone Number' })
  await expect(number).toBeFocused()
  await phone.next('AddressOpener.open', 'opened')
  await front.getByRole('link', { name: 'Terms of Service.' }).click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[`${server.url}/site/terms`]])

  await number.pressSequentially('4155550123')
  await expect(number).toHaveValue('+1 (415) 555-0123')
  await expect(nextButton(phone)).toBeEnabled()
  await number.fill('0155550123')
  await expect(nextButton(phone)).toBeDisabled()
  await sendNumber(phone, '+1 415 555 0123')

  await expect(headings(phone)).toHaveText('Enter verification code')
  await expect(front.getByRole('progressbar', { name: 'Progress' })).toHaveAttribute('aria-valuenow', '30')
  await sendCode(phone)
  await phone.expectRoute('OnboardingNameEmail')

  expect(server.calls(SEND)).toMatchObject([{ body: { phoneNumber: '+14155550123', verificationType: 'login' } }])
  expect(server.calls(VERIFY)).toHaveLength(1)
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain('4155550123')
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/(access|refresh)-\w{8}/)
  expect(await page.evaluate(() => Object.keys(sessionStorage))).toEqual(
    expect.arrayContaining(['jwt', 'refreshToken']),
  )
})

test('a member signs in after a wrong code, though the crash log never answers', async ({ phone }) => {
  await phone.always('CrashLog.setUserId', 'silence')
  await startAtNumber(phone)
  await sendNumber(phone, ANN)
  await expect(headings(phone)).toHaveText('Welcome back!')
  const code = phone.front.getByRole('textbox', { name: 'Code' })
  await code.fill('999')
  await expect(nextButton(phone)).toBeDisabled()

  await sendCode(phone, '9999')
  await expect(errorDialog(phone)).toBeVisible()
  await phone.page.evaluate(() => window.app.store.dispatch({ type: 'something/unrelated' }))
  await readError(phone, 'Unable to verify your phone. Please try again.')
  await expect(code).toHaveValue('')

  await sendCode(phone)
  await phone.expectRoute('TaskList')
})

test('a refused number and a deactivated account are told why', async ({ phone }) => {
  await startAtNumber(phone)
  await sendNumber(phone, REFUSED_NUMBERS.landline)
  await readError(phone, 'it is either a non-US, VoIP or Landline number')
  await expect(phone.front.getByRole('textbox')).toHaveValue('')
  await expect(nextButton(phone)).toBeDisabled()

  await sendNumber(phone, REFUSED_NUMBERS.deactivated)
  await sendCode(phone)
  await readError(phone, 'This account has been deactivated. Please contact support@zuvi.example')
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, Arabic digits count, and a foreign number gets no code`, async ({ phone, server }) => {
    await phone.start({ os })
    await phone.open('PhoneSignin')
    const field = phone.front.getByRole('textbox')
    await field.fill('+91 98765 43210')
    await expect(phone.front.getByRole('alert')).toHaveText('Please enter a US phone number.')
    await expect(nextButton(phone)).toBeDisabled()

    await field.fill('')
    await field.pressSequentially('٤١٥٥٥٥٠١٢٣')
    await nextButton(phone).click()
    const code = TEXTED_CODE.replace(/\d/g, (digit) => '٠١٢٣٤٥٦٧٨٩'[Number(digit)])
    await sendCode(phone, ` ${code} `) // as it is copied
    await phone.expectRoute('OnboardingNameEmail')
    expect(server.texts).toMatchObject([{ to: '+14155550123' }])
  })
}

test('a code can be sent again after 30 seconds, or at once after a wrong one', async ({ phone, server }) => {
  const { page, front } = phone
  await page.clock.install()
  await startAtNumber(phone)
  await sendNumber(phone, ANN)
  const resend = front.getByRole('button', { name: 'Re-send verification code' })
  await expect(resend).toBeVisible()
  await stopClock(phone)

  await pressTwice(resend)
  await expect(front.getByText('Sent! Try again in 30 seconds')).toBeVisible()
  await expect.poll(() => server.texts).toHaveLength(2)
  await expect(nextButton(phone)).not.toHaveAttribute('aria-busy', 'true')
  await page.clock.runFor(29_000)
  await expect(front.getByText('Sent! Try again in 1 second')).toBeVisible()
  await page.clock.runFor(1000)

  await pressTwice(resend)
  await expect(front.getByText('Sent! Try again in 30 seconds')).toBeVisible()
  await sendCode(phone, ' 9a 9B ')
  await expect(errorDialog(phone)).toBeAttached()
  expect(server.calls(VERIFY)).toMatchObject([{ body: { verificationCode: '9a9B' } }])
  await expect(front.getByText('Re-send verification code')).toBeVisible()
  expect(server.calls(SEND)).toHaveLength(3)
})
