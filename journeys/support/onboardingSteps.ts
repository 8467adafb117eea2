import { expect, type PhoneDriver } from './journey'

export const UPDATE = 'POST /user/update'

// The headings of the steps.
export const WELCOME = "Hey Cleo, let's personalize your savings."
export const ETHNICITY = 'What ethnicity best describes you?'
export const HOUSEHOLD = 'Who lives in your household?'
export const KIDS_AT_HOME = 'How many kids live in your household?'
export const CAR = 'Do you have a car?'
export const PUSH = 'Earn more rewards'
export const LOCATION = 'Get location rewards'
export const APP_USAGE = 'Get app usage rewards'

/** What a newcomer does on the steps of onboarding. */
export function onboardingDriver(phone: PhoneDriver) {
  const button = (name: string) => phone.front.getByRole('button', { name, exact: true })
  const field = (name: string) => phone.front.getByRole('textbox', { name, exact: true })
  const choice = (name: string) =>
    phone.front.getByRole('radio', { name, exact: true }).or(phone.front.getByRole('checkbox', { name, exact: true }))
  const sees = (title: string) => expect(phone.front.getByRole('heading')).toHaveText(title)

  async function press(title: string, name: string) {
    await sees(title)
    await button(name).click()
  }

  async function choose(title: string, ...answers: string[]) {
    await sees(title)
    for (const answer of answers) await choice(answer).click()
    await button('Next').click()
  }

  async function type(name: string, text: string) {
    await field(name).fill(text)
    await button('Next').click()
  }

  async function giveName() {
    await field('First Name').fill('Cleo')
    await field('Last Name').fill('Park')
    await type('Email', 'cleo@example.com')
  }

  /** Opens a later step as if the earlier ones had been completed. */
  async function jumpTo(step: string) {
    await sees('Complete your profile')
    await phone.page.evaluate(
      (payload) => window.app.store.dispatch({ type: 'onboarding/setCurrentStep', payload }),
      step,
    )
    await phone.open(step)
  }

  const arrowBack = () => phone.page.getByRole('button', { name: 'Back', exact: true }).click()
  const backKey = () => phone.page.evaluate(() => window.phone.pressBackKey())

  return { button, field, choice, sees, press, choose, type, giveName, jumpTo, arrowBack, backKey }
}
