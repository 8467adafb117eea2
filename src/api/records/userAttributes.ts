const FIELDS = ['household_income', 'date_of_birth', 'sex', 'zipcode', 'createdAt'] as const

/** What the server keeps apart from the user record. `createdAt` is when the account was made. */
export type UserAttributes = Partial<Record<(typeof FIELDS)[number], string>>

export const readUserAttributes = (body: Record<string, unknown>): UserAttributes =>
  Object.fromEntries(
    FIELDS.filter((name) => ['string', 'number'].includes(typeof body[name])).map((name) => [name, String(body[name])]),
  )
