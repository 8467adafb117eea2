import { whenUserLeaves } from './sameUser'

const actions = new Map<string, () => void>()
let count = 0

/** Route parameters are plain values, so an action waits here and the route carries its id. It leaves with its user. */
export function keep(action: () => void): string {
  const id = `waiting-${++count}`
  if (actions.size === 0) whenUserLeaves(forgetAll)
  actions.set(id, action)
  return id
}

/** Runs the action once. An unknown or used id does nothing. */
export function run(id: string | undefined) {
  if (id === undefined) return
  const action = actions.get(id)
  actions.delete(id)
  action?.()
}

const forgetAll = () => actions.clear()
