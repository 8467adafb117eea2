import type { Account } from '../accounts'
import { refuse, reply, type Routes } from '../routes'

export const TEXTED_CODE = '1234'

const experimentsOf = (account: Account) => ({ experiments: {}, experimentsV2: account.experiments })

export const sessionRoutes: Routes = {
  open: {
    'POST /refreshAccessToken': ({ accounts, body }) => {
      const jwt = accounts.refresh(String(body.refreshToken))
      return jwt ? { jwt } : reply(401, { message: 'The refresh token is not valid' })
    },
    'POST /user/verifyAndLogin': ({ accounts, body }) => {
      if (body.verificationCode !== TEXTED_CODE) throw refuse(400, { message: 'Incorrect verification code' })
      const known = accounts.byPhoneNumber(body.phoneNumber)
      const account = known ?? accounts.create({ phoneNumber: String(body.phoneNumber) })
      return reply(known ? 200 : 201, { ...accounts.signIn(account), user: account.user, ...experimentsOf(account) })
    },
  },
  signedIn: {
    'GET /user': ({ account }) => ({ currentUser: account.user, ...experimentsOf(account) }),
  },
}
