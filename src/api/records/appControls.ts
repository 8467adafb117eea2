import { MINUTE } from '../../utils/time'

/** Switches by which the server steers the whole app. One that is absent is off. */
export type AppControls = {
  minAppVersion?: string
  appMaintenanceEnabled?: boolean
  phoneUpdateEnabled?: boolean
  inAppMessagingKillSwitch?: boolean
  /** Minutes; read both windows with `timeoutOf`. */
  linkTimeoutWindow?: number | string
  syncTimeoutWindow?: number | string
}

const TYPES: Record<string, string | undefined> = {
  minAppVersion: 'string',
  appMaintenanceEnabled: 'boolean',
  phoneUpdateEnabled: 'boolean',
  inAppMessagingKillSwitch: 'boolean',
}

/** Leaves out a switch of the wrong type: the text "false" must not lock everybody out. */
export const readAppControls = (body: Record<string, unknown>): AppControls =>
  Object.fromEntries(Object.entries(body).filter(([name, value]) => !TYPES[name] || typeof value === TYPES[name]))

/** A time window of the controls in milliseconds: 20 minutes, unless it names a number above zero. */
export const timeoutOf = (window: number | string | undefined) => (Number(window) > 0 ? Number(window) : 20) * MINUTE
