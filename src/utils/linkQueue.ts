// Deep links wait here until Home listens and no page holds them back.
import { sameUser } from './sameUser'

type Follower = (params: unknown) => void

/**
 * | Reason        | Placed for                                          | A link that waits | A new link |
 * | ------------- | --------------------------------------------------- | ----------------- | ---------- |
 * | `work`        | work that a link must not close                     | waits on          | waits      |
 * | `result`      | its result, until it has been seen                  | waits on          | waits      |
 * | `afterResult` | a result that was seen, a page to which one returns | waits on          | opens      |
 */
export type HoldReason = 'work' | 'result' | 'afterResult'

let waiting: { params: unknown; isSameUser: () => boolean }[] = []
let follower: Follower | undefined
const holds = new Set<{ reason: HoldReason }>()

// Deferred, so that all effects of a render have run: the navigators are ready, and the next page has placed its hold.
async function deliver(isAfterResult = false) {
  await Promise.resolve()
  if (!follower || Array.from(holds).some(({ reason }) => isAfterResult || reason !== 'afterResult')) return
  const due = waiting
  waiting = []
  for (const { params, isSameUser } of due) if (isSameUser()) follower(params)
}

/** The link is followed once, or dropped if the user logs out first. */
export function queueLink(params: unknown) {
  waiting.push({ params, isSameUser: sameUser() })
  void deliver()
}

/** Passes waiting and later links to `follow`. Returns a function that unsubscribes. */
export function followLinks(follow: Follower) {
  follower = follow
  void deliver()
  return () => {
    if (follower === follow) follower = undefined
  }
}

/** Makes links wait until the returned function is called. */
export function holdLinks(reason: HoldReason = 'work') {
  const hold = { reason }
  holds.add(hold)
  return () => {
    holds.delete(hold)
    void deliver(reason !== 'work')
  }
}
