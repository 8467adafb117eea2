import { expect, test } from './support/journey'

test.beforeEach(({ phone, server }) => phone.page.goto(`${server.url}/?gallery`))

test('a masked field takes a pasted number, and keeps the caret through an edit in the middle', async ({ page }) => {
  const field = page.getByRole('textbox', { name: 'Phone Number' })
  await field.fill('+14155550123')
  await expect(field).toHaveValue('+1 (415) 555-0123')

  for (let step = 0; step < '-0123'.length; step++) await field.press('ArrowLeft')
  await field.press('Backspace')
  await field.press('Backspace')
  await field.pressSequentially('78')
  await expect(field).toHaveValue('+1 (415) 578-0123')
})

test('a sheet closes by its button, a tap outside or the back key, and opens again', async ({ page }) => {
  const open = page.getByRole('button', { name: 'Open a sheet' })
  const sheet = page.getByRole('dialog', { name: 'Fitted sheet' })
  await open.click()
  await sheet.getByRole('button', { name: 'Got it' }).click()
  await expect(page.getByRole('alert').getByText('Sheet closed')).toBeVisible()
  await expect(sheet).toBeHidden()

  await open.click()
  await expect(sheet).toBeInViewport({ ratio: 1 })
  await page.getByRole('button', { name: 'Leave the sheet' }).click()
  await expect(sheet).toBeHidden()

  await open.click()
  await expect(sheet).toBeVisible()
  expect(await page.evaluate(() => window.phone.pressBackKey())).toBe(true)
  await expect(sheet).toBeHidden()
  expect(await page.evaluate(() => window.phone.pressBackKey())).toBe(false)
})

test('a tall sheet keeps its button within reach on a small phone', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 })
  await page.getByRole('button', { name: 'Open a tall sheet' }).click()
  const sheet = page.getByRole('dialog', { name: 'Tall sheet' })
  await expect(sheet).toBeInViewport({ ratio: 0.99 })
  await sheet.getByRole('button', { name: 'Got it' }).click()
  await expect(sheet).toBeHidden()
})

test('two quick steps move a carousel by two slides', async ({ page }) => {
  await page.getByRole('button', { name: 'Next slide' }).dblclick()
  await expect(page.getByRole('img', { name: 'Page 3 of 4' })).toBeVisible()
  await page.getByRole('button', { name: 'balloon' }).click()
  await expect(page.getByText('Slide balloon pressed')).toBeVisible()
})

test('a web frame hears its own page and nobody else', async ({ page }) => {
  const post = page.getByTitle('Example page').contentFrame().getByRole('button')
  await post.waitFor()
  await page.evaluate(() =>
    addEventListener('message', ({ data, source }) => {
      if (source === window) document.title = 'Forged'
      else postMessage({ ...data, text: 'Hello from elsewhere' })
    }),
  )
  await post.click()
  await expect(page).toHaveTitle('Forged')
  await expect(page.getByText('Hello from the page')).toBeVisible()
})

test('the controls answer, and an emoji is found by its name', async ({ page }) => {
  await page.getByRole('button', { name: 'Primary' }).hover()
  await page.mouse.wheel(0, -200)
  await expect(page.getByText('Refresh pulled')).toBeVisible()

  await page.getByRole('checkbox', { name: 'Terms' }).uncheck()
  await expect(page.getByRole('switch', { name: 'Reminders' })).not.toBeChecked()
  await expect(page.getByRole('checkbox', { name: 'Locked' })).toBeDisabled()
  await expect(page.getByRole('button', { name: 'Loading' })).toBeDisabled()

  await page.getByRole('slider', { name: 'Price' }).press('ArrowRight')
  await expect(page.getByText('$6.99')).toBeVisible()
  await expect(page.getByText('🤑')).toBeVisible()
})

test('a paged list retries a failed page, fills its height, and then loads only on a scroll', async ({ page }) => {
  const list = page.getByTestId('week-list')
  const week = (date: string) => list.getByRole('group', { name: date })
  await expect(week('Feb 16, 2025')).toBeAttached() // on page 2, which fails once
  await expect(list).not.toContainText("We couldn't load")
  await expect(week('Feb 02, 2025')).not.toBeAttached()

  await list.hover()
  await expect(async () => {
    await list.evaluate((element) => element.scrollTo(0, 0))
    await page.mouse.wheel(0, 2000)
    await list.hover()
    await expect(week('Dec 15, 2024')).toBeAttached({ timeout: 500 })
  }).toPass({ intervals: [200] })
})

test('an emoji whose script did not load at first appears once it does', async ({ page }) => {
  await page.route('**/emoji-*.js', (script) => script.abort(), { times: 1 })
  await page.reload()
  await expect(page.getByText('🤑')).toBeVisible()
})
