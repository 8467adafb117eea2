import * as v from 'valibot'
import { partial, type Infer } from '../fields'

const textOrNumber = v.pipe(v.union([v.string(), v.number()]), v.transform(String))

/** What the server keeps apart from the user record. `createdAt` is when the account was made. */
export const UserAttributes = partial({
  household_income: textOrNumber,
  date_of_birth: textOrNumber,
  sex: textOrNumber,
  zipcode: textOrNumber,
  createdAt: textOrNumber,
})
export type UserAttributes = Infer<typeof UserAttributes>
