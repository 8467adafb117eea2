import type { Page } from '@playwright/test'
import { expect, test } from './support/journey'

/** A page like the app's inline ones: it loads a partner's script and records its events. */
async function hostPage(page: Page, script: string, start: string) {
  await page.setContent(`<div id="host"></div><output></output><script src="${script}"></script>
    <script>const hear = (...news) => document.querySelector('output').append(JSON.stringify(news)); ${start}</script>`)
  return page.locator('output')
}

test('the form library passes a submission on', async ({ page, server: { url } }) => {
  const start = `typeformEmbed.makeWidget(host, '${url}/site/form#userid=7', { onSubmit: () => hear('submitted') })`
  const heard = await hostPage(page, `${url}/site/typeform.js`, start)

  const form = page.frameLocator('iframe')
  await expect(form.getByText('/site/form#userid=7')).toBeVisible()
  await form.getByRole('button', { name: 'Submit', exact: true }).click()

  await expect(heard).toHaveText('["submitted"]')
})

test('the insurance widget tells of a connection, then closes', async ({ page, server: { url } }) => {
  const start = `Savvy.configure({ onEvent() {}, onConnect: () => hear('connected'), onClose: (_, { accountLinked }) => hear(accountLinked) }).open()`
  const heard = await hostPage(page, `${url}/site/trellis.js`, start)

  await page.getByRole('button', { name: 'Link by login' }).click()

  await expect(heard).toHaveText('["connected"][true]')
})
