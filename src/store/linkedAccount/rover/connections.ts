import { Rover, type RoverConnection } from '../../../native/Rover'
import { whenUserLeaves } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import type { RootState } from '../../rootReducer'
import { roverLinkChanged } from '../linkedAccountSection'
import { withUnlinkTimeout } from '../unlinkOperations'
import { isAccountOf, type Connection } from './roverRules'

/** Whether the account belongs to a link of the present user: Rover stores its accounts per phone. */
const isOwn = ({ linkedAccount, staleSignIns }: RootState, connection: Connection) =>
  !!staleSignIns.areLinksUnknown ||
  Object.values(linkedAccount.roverLinkedRetailers).some((link) => isAccountOf(link, connection))

export const ownConnections = (): AppThunk<Promise<RoverConnection[]>> => async (_, getState) =>
  (await Rover.connections()).filter((connection) => isOwn(getState(), connection))

type Login = { merchantId: number }

const runningLogins = new Set<Login>()

/** Rover holds a new account shortly before it says so. Until the login has ended, it is no stale one. */
export function expectAccount(login: Login, end: Promise<unknown>) {
  const forget = () => runningLogins.delete(login)
  runningLogins.add(login)
  whenUserLeaves(forget)
  void end.then(forget)
}

const isExpected = ({ merchantId }: Connection) => [...runningLogins].some((login) => login.merchantId === merchantId)

const remove = ({ account, merchantId }: Connection) => Rover.remove({ account, merchantId })

/** Removes the accounts that are nobody's, at one merchant or all. Rejects when one of them stays. */
export const removeStaleConnections =
  (merchant?: number): AppThunk<Promise<void>> =>
  async (_, getState) => {
    const isStale = (connection: Connection) =>
      (merchant ?? connection.merchantId) === connection.merchantId &&
      !isExpected(connection) &&
      !isOwn(getState(), connection)
    await withUnlinkTimeout(Promise.all((await Rover.connections()).filter(isStale).map(remove)))
  }

/** The account that a new login may take up. Those that this user has not entered go first, or it rejects. */
export const ownAccountAt =
  (merchant: number): AppThunk<Promise<string | undefined>> =>
  async (dispatch) => {
    await dispatch(removeStaleConnections(merchant))
    return (await dispatch(ownConnections())).find(({ merchantId }) => merchantId === merchant)?.account
  }

/**
 * For the login event, with which every collection begins. The account may have a new name; after a log-out or an
 * unlink it is removed again. If that fails, `removeStaleConnections` makes up for it.
 */
export const followAccount =
  (retailer: string | undefined, connection: Connection, isWanted: () => boolean): AppThunk =>
  (dispatch, getState) => {
    if (isWanted()) {
      if (retailer) dispatch(roverLinkChanged({ retailer, account: connection.account }))
    } else if (!isOwn(getState(), connection)) void remove(connection).catch(() => {})
  }
