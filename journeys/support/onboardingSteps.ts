import { expect, type PhoneDriver } from './journey'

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
