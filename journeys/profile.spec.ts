import { pressTwice, readError, readOpenOutcome, sendCode, sendNumber, stopClock } from './support/accountSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { buttonWith, goBack } from './support/pageSteps'

test('each field of the profile is saved by its return key, and the arrow drops the rest', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann' })
  await phone.open('EditProfile')
  const field = (name: string) => phone.front.getByRole('textbox', { name })
  await phone.front.getByText('Last Name').click()
  await expect(field('Last Name')).toBeFocused()
  async function save(name: string, text: string, answer: string) {
    await field(name).fill(text)
    await field(name).press('Enter')
    await expect(phone.page.getByRole('alert').filter({ hasText: answer })).toBeVisible()
  }

  await save('First Name', '', 'First name must not be empty.')
  server.next('POST /user/update', 400)
  await save('First Name', 'Anna', 'There has been an error. Please try again')
  await save('First Name', 'Anna', 'Saved!')
  await save('Email', 'anna.example.com', 'The email address you provided is not valid')
  await save('Email', 'ben@example.com', 'This email is already in use.')
  server.next('POST /user/update', 'offline', 4)
  await save('Email', 'anna@example.com', 'There has been an error. Please try again')
  await expect(phone.front.getByText('already in use')).toBeHidden()
  await save('Email', 'anna@example.com', 'Saved!')
  expect(server.account('ann').user).toMatchObject({
    firstName: 'Anna',
    email: 'anna@example.com',
    isEmailVerified: false,
  })

  await field('Last Name').fill('Unsaved')
  await buttonWith(phone, 'Back').click()
  await phone.open('EditProfile')
  await expect(field('Last Name')).toHaveValue('Lee')
  await expect(field('First Name')).toHaveValue('Anna')

  // With the clock stopped, only the change of page can take the message away.
  await stopClock(phone)
  await save('Last Name', '', 'Last name must not be empty.')
  await phone.open('Cashout')
  await phone.expectRoute('CashoutLandingPage')
  await expect(phone.page.getByText('Last name must not be empty.')).toBeHidden()
})

test('notifications are called enabled only once they are allowed', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await phone.open('EditProfile')

  await phone.next('PushMessaging.requestPermission', 'failure')
  await buttonWith(phone, 'Enable Notifications').click()
  await expect(phone.page.getByText('Notifications are off.')).toBeVisible()
  await phone.next('PushMessaging.requestPermission', 'allowed')
  await buttonWith(phone, 'Enable Notifications').click()
  await expect(buttonWith(phone, 'Notifications Enabled')).toBeDisabled()
  await expect.poll(() => server.calls('POST /notification/storeFCMToken')).not.toHaveLength(0)

  await phone.restart()
  await phone.open('EditProfile')
  await expect(buttonWith(phone, 'Notifications Enabled')).toBeVisible()
})

test('the account moves to a new number', async ({ phone, server }) => {
  await phone.start({ user: 'ann' })
  await phone.open('EditProfile')
  await expect
    .poll(() => phone.page.evaluate(() => window.app.store.getState().zuvi.controls.phoneUpdateEnabled))
    .toBe(true)
  await buttonWith(phone, '(213) 373-4253').click()

  await sendNumber(phone, server.account('ben').user.phoneNumber)
  const barred = phone.page.getByRole('dialog', { name: 'Unable to update to your new number.' })
  await barred.getByRole('button', { name: 'Got it' }).click()
  await expect(barred).toBeHidden()

  await sendNumber(phone, '4155550123')
  await sendCode(phone, '9999')
  await readError(phone, 'Unable to update phone number. Please try again.')
  await buttonWith(phone, 'Re-send verification code').click()
  await sendCode(phone)
  await expect(phone.front.getByText('(415) 555-0123')).toBeVisible()
  await buttonWith(phone, 'Finish').click()

  await expect(buttonWith(phone, '(415) 555-0123')).toBeVisible()
  expect(server.calls('POST /user/validatePhoneUpdate')).toHaveLength(2)
  expect(server.calls('POST /user/verifyAndUpdateNumber')).toHaveLength(2)
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, the phone number shows at once, unless it may have changed`, async ({ phone, server }) => {
    await phone.start({ user: 'ann', os })
    const endSilence = server.always('GET /user', 'silent')
    await phone.restart()
    await phone.open('EditProfile')
    await expect(buttonWith(phone, '(213) 373-4253')).toBeVisible()
    endSilence()
    await buttonWith(phone, '(213) 373-4253').click()
    await sendNumber(phone, '4155550123')
    server.next('POST /user/verifyAndUpdateNumber', 'lost')
    const restore = server.always('GET /user', 400)
    await sendCode(phone)
    await readOpenOutcome(phone, 'your number may have changed already')
    await goBack(phone)
    await goBack(phone)
    await expect(buttonWith(phone, 'Phone Number')).toHaveText(/Checking/)
    await phone.restart()
    await phone.open('EditProfile')
    await expect(buttonWith(phone, 'Phone Number')).toHaveText(/Checking/)

    restore()
    await expect(buttonWith(phone, '(415) 555-0123')).toBeVisible()
  })
}

test('where the server allows no new number, the phone row says so', async ({ phone, server }) => {
  server.always('GET /app/controls', 400)
  await phone.start({ user: 'ann' })
  await phone.open('EditProfile')
  await buttonWith(phone, 'Phone Number').click()

  await expect(phone.page.getByRole('dialog', { name: 'your phone number can’t be changed' })).toBeVisible()
  await phone.expectRoute('EditProfile')
})

async function openExitSurvey(phone: PhoneDriver) {
  await buttonWith(phone, 'Delete My Account').click()
  await buttonWith(phone, 'Yes, delete my Zuvi account').click()
  return phone.front.getByTitle('Survey').contentFrame().getByTitle('Form').contentFrame()
}

test('an account is deleted once, and only when the exit survey is submitted', async ({ phone, server }) => {
  server.account('ann').user.firstName = "Ann D'Arcy"
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('DataControlCenter')
  const form = await openExitSurvey(phone)
  await expect(form.getByText('#userid=1001&firstname=Ann%20D%27Arcy&platform=android')).toBeVisible()
  await expect(buttonWith(phone, 'Delete without the survey')).toBeHidden()
  await buttonWith(phone, 'Close').click()
  await openExitSurvey(phone)
  expect(server.calls('DELETE /user')).toEqual([])

  const answer = server.hold('DELETE /user')
  await form.getByRole('button', { name: 'Submit twice' }).click()
  await expect(phone.front.getByText('Deleting your account and all your data...')).toBeVisible()
  await phone.back()
  await phone.expectRoute('DeleteAccount')
  answer()

  await phone.expectRoute('Launch')
  expect(server.calls('DELETE /user')).toHaveLength(1)
  expect(server.account('ann').isDeleted).toBe(true)
})

for (const [os, fault, seconds] of [
  ['ios', 400, 0],
  ['android', 'silent', 8],
] as const) {
  test(`on ${os}, an account is deleted without the survey when that is ${fault}`, async ({ phone, server }) => {
    server.always('GET /site/typeform.js', fault)
    await phone.page.clock.install()
    await phone.start({ user: 'ann', os })
    await phone.open('DeleteAccount')
    await buttonWith(phone, 'Yes, delete my Zuvi account').click()
    await expect(phone.front.getByText('Submitting this survey deletes your account.')).toBeVisible()
    await phone.page.clock.fastForward(seconds * 1000)
    expect(server.calls('DELETE /user')).toEqual([])

    await pressTwice(buttonWith(phone, 'Delete without the survey'))
    await phone.expectRoute('Launch')
    expect(server.calls('DELETE /user')).toHaveLength(1)
  })
}

for (const [os, fault, message] of [
  ['ios', 400, 'Your account was not deleted.'],
  ['android', { status: 503, isExecuted: true }, "We couldn't confirm that your account was deleted."],
] as const) {
  test(`on ${os}, a deletion that ends with ${JSON.stringify(fault)} signs the user out, and says what is known`, async ({
    phone,
    server,
  }) => {
    server.always('DELETE /user', fault)
    await phone.start({ user: 'ann', os })
    await phone.open('DataControlCenter')
    const form = await openExitSurvey(phone)
    await form.getByRole('button', { name: 'Submit', exact: true }).click()

    await phone.expectRoute('Launch')
    await readError(phone, message)
  })
}
