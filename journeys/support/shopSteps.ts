import { expect, type PhoneDriver } from './journey'
import { press } from './pageSteps'

/** With these, Rover serves Amazon and Walmart. */
export const WITH_ROVER = { ROVER_RETAILERS_IOS: 'test', ROVER_RETAILERS_ANDROID: 'test' }

export async function acceptAndContinue(phone: PhoneDriver) {
  await phone.expectRoute('LinkAccountStartNew')
  await phone.front.getByRole('checkbox').click()
  await press(phone, 'Continue')
}

export const answerSignIn = (phone: PhoneDriver, shop: string, answer = 'Sign in') =>
  phone.page
    .getByRole('dialog', { name: `Sign in to ${shop}` })
    .getByRole('button', { name: answer, exact: true })
    .click()

/** Links a shop from Home, and returns there. */
export async function linkShop(phone: PhoneDriver, retailerId: string, shop: string) {
  await phone.open('LinkAccountStartNew', { retailerId })
  await acceptAndContinue(phone)
  await answerSignIn(phone, shop)
  await expect(phone.front).toContainText(`Your ${shop} account is now linked!`)
  await press(phone, 'Done')
  await phone.expectRoute('TaskList')
}

/** The shops that Microblink holds a sign-in for, and the merchant ids that Rover does. */
export const heldSignIns = ({ page }: PhoneDriver) =>
  page.evaluate(() => [
    ...window.phone.memory<string[]>('Microblink.retailers', []).get(),
    ...window.phone
      .memory<{ merchantId: number }[]>('Rover.connections', [])
      .get()
      .map(({ merchantId }) => merchantId),
  ])

export const shopsOf = ({ page }: PhoneDriver) => page.evaluate(() => window.app.store.getState().linkedAccount)

/** Changes a link on this phone only: the server knows nothing of it. */
export const changeShop = ({ page }: PhoneDriver, retailer: string, action: string) =>
  page.evaluate((change) => void window.app.store.dispatch(change), {
    type: `linkedAccount/${action}`,
    payload: { retailer },
  })

export const breakShop = (phone: PhoneDriver, retailer: string) => changeShop(phone, retailer, 'forceMicroblinkError')
