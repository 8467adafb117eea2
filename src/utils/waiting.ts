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

/** Runs the action once, and tells whether one was waiting. An unknown or used id does nothing. */
export function run(id: string | undefined): boolean {
  if (id === undefined) return false
  const action = actions.get(id)
  actions.delete(id)
  action?.()
  return action !== undefined
}

const forgetAll = () => actions.clear()
