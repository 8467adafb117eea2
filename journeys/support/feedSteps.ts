import { expect, type PhoneDriver } from './journey'

export const skeleton = (phone: PhoneDriver) => phone.page.getByRole('progressbar', { name: 'Loading your feed' })

export const card = (phone: PhoneDriver, name: string) => phone.front.getByRole('group', { name, exact: true })

export const pressOnCard = (phone: PhoneDriver, title: string, name: string) =>
  card(phone, title).getByRole('button', { name, exact: true }).click()

/** Claims the task at the end of the deck. */
export const claimLast = ({ front }: PhoneDriver) =>
  front
    .getByRole('region', { name: 'Claims' })
    .getByRole('button', { name: /^Claim/ })
    .last()
    .click()

export const routeInFront = (phone: PhoneDriver) => phone.page.evaluate(() => window.app.nav.getCurrentRoute()!)

/** The headings that have no content below them. */
export const bareHeadings = (phone: PhoneDriver) =>
  phone.front
    .getByRole('heading')
    .evaluateAll((headings) =>
      headings
        .filter((heading) => heading.parentElement?.parentElement?.nextElementSibling?.clientHeight === 0)
        .map(({ textContent }) => textContent),
    )

export async function expectFeed(phone: PhoneDriver) {
  await expect(phone.front.getByTestId('task-list')).toBeVisible()
  await expect(skeleton(phone)).toBeHidden()
  await expect(phone.front.getByTestId('lower-sections')).toHaveCSS('opacity', '1')
}

export async function backToFeed(phone: PhoneDriver) {
  await phone.open('TaskList')
  await phone.expectRoute('TaskList')
}

/** Advances the clock past the window in which a repeated fetch is skipped. */
export const aMinuteLater = (phone: PhoneDriver) =>
  phone.page.evaluate(() => {
    const before = Date.now
    Date.now = () => before() + 60_000
  })

/** The app's own balance. The points pill adds the pending points to it. */
export const expectBalance = ({ page }: PhoneDriver, points: number) =>
  expect.poll(() => page.evaluate(() => window.app.store.getState().auth.currentUser.points)).toBe(points)
