import { expect, type PhoneInHand } from './journey'

export const skeleton = (phone: PhoneInHand) => phone.page.getByRole('progressbar', { name: 'Loading your feed' })

export const card = (phone: PhoneInHand, name: string) => phone.front.getByRole('group', { name, exact: true })

export const routeInFront = (phone: PhoneInHand) => phone.page.evaluate(() => window.app.nav.getCurrentRoute()!)

/** The headings that stand over nothing. */
export const bareHeadings = (phone: PhoneInHand) =>
  phone.front
    .getByRole('heading')
    .evaluateAll((headings) =>
      headings
        .filter((heading) => heading.parentElement?.parentElement?.nextElementSibling?.clientHeight === 0)
        .map(({ textContent }) => textContent),
    )

export async function expectFeed(phone: PhoneInHand) {
  await expect(phone.front.getByTestId('task-list')).toBeVisible()
  await expect(skeleton(phone)).toBeHidden()
}

export async function backToFeed(phone: PhoneInHand) {
  await phone.open('TaskList')
  await phone.expectRoute('TaskList')
}

/** Lets the time pass in which a repeated fetch is skipped. */
export const aMinuteLater = (phone: PhoneInHand) =>
  phone.page.evaluate(() => {
    const before = Date.now
    Date.now = () => before() + 60_000
  })
