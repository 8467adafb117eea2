import { guarded } from '../../analytics/crashLog'
import { initiateMicroblink, Microblink } from '../../native/Microblink'
import { Rover } from '../../native/Rover'
import { configureForBuild } from './rover/roverSession'
import { unlinkEveryRetailer } from './unlinkOperations'

/**
 * Both receipt partners store sign-ins per phone, not per user. After an expired session or a deleted account, they
 * would keep collecting the previous user's receipts for the next one.
 * A log-out keeps the sign-ins to inboxes, so those are removed here too.
 */
export function forgetRetailerSignIns() {
  void guarded('forgetMicroblinkSignIns', async () => {
    await initiateMicroblink()
    await Promise.all(unlinkEveryRetailer())
  })
  void guarded('forgetInboxSignIns', async () => {
    await initiateMicroblink()
    const inboxes = await Microblink.getLinkedEmailAccounts()
    await Promise.all(inboxes.map(({ email }) => Microblink.unlinkEmailAccount(email)))
  })
  void guarded('forgetRoverSignIns', async () => {
    await configureForBuild()
    const connections = await Rover.connections()
    await Promise.all(connections.map(({ account, merchantId }) => Rover.remove({ account, merchantId })))
  })
}
