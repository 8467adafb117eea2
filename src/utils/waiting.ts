import { whenUserLeaves } from './sameUser'

const actions = new Map<string, { action: () => void; repeats: boolean }>()
let count = 0

/** Route parameters are plain values, so an action waits here and the route carries its id. It leaves with its user. */
export function keep(action: () => void, { repeats = false } = {}): string {
  const id = `waiting-${++count}`
  if (actions.size === 0) whenUserLeaves(forgetAll)
  actions.set(id, { action, repeats })
  return id
}

/** Runs the action, once unless it `repeats`, and tells whether one was waiting. An unknown or used id does nothing. */
export function run(id: string | undefined): boolean {
  if (id === undefined) return false
  const kept = actions.get(id)
  if (!kept?.repeats) actions.delete(id)
  kept?.action()
  return kept !== undefined
}

const forgetAll = () => actions.clear()
