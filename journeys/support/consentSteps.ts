import type { LocalServer } from '../../server/server'
import { expect, type PhoneDriver } from './journey'

export const CONSENT_POST = 'POST /policyAuthorization'

/** Each post as "personalized_ads true", in order. */
export const postedConsents = (server: LocalServer) =>
  server.calls(CONSENT_POST).map(({ body }) => `${body.policyName} ${body.authorized}`)

/** Ticks every box of the page, each beside its text, which may hold links. */
export async function tickAll({ front }: PhoneDriver) {
  await expect(front.getByRole('checkbox').first()).toBeVisible()
  for (const box of await front.getByRole('checkbox').all()) await box.click()
}
