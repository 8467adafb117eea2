import type { LocalServer } from '../../server/server'

export const CONSENT_POST = 'POST /policyAuthorization'

/** Each post as "personalized_ads true", in order. */
export const postedConsents = (server: LocalServer) =>
  server.calls(CONSENT_POST).map(({ body }) => `${body.policyName} ${body.authorized}`)
