import { sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'

/**
 * A login, a sync or a collection takes minutes, and meanwhile the user may log out, or unlink the shop and link it
 * anew. Call this when it starts. The function tells, when a result arrives, whether it still belongs to the present
 * user and link.
 */
export const followLink =
  (partner: 'linkedRetailers' | 'roverLinkedRetailers', retailer: string): AppThunk<() => boolean> =>
  (_, getState) => {
    const same = sameUser()
    const unlinks = () => getState().linkedAccount[partner][retailer]?.unlinks
    const before = unlinks()
    return () => same() && unlinks() === before
  }
