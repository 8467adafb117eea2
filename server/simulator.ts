import { brokenRetailersOf, EXAMPLES, type ExampleName } from './accounts'
import { refuse, type Routes } from './routes'

export type ExampleAccount = { name: string; about: string; brokenRetailers: string[] }

/** The routes for the simulator's panel. */
export const simulatorRoutes: Routes = {
  open: {
    'GET /simulator/accounts': (): ExampleAccount[] =>
      Object.entries(EXAMPLES).map(([name, { about }]) => ({ name, about, brokenRetailers: brokenRetailersOf(name) })),

    'POST /simulator/signIn': ({ body: { name }, headers, origin, accounts }) => {
      // Browsers set this header themselves, so a page cannot forge it.
      if (headers.origin !== origin) throw refuse(400, { message: 'Only the panel of this server may sign in' })
      const account = typeof name === 'string' && accounts.example(name as ExampleName)
      if (!account) throw refuse(404, { message: 'There is no such example account' })
      return accounts.signIn(account)
    },
  },
}
