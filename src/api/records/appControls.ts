import * as v from 'valibot'
import { MINUTE } from '../../utils/time'
import { partial, required, type Infer } from '../fields'

const minutes = v.union([v.number(), v.string()])

/** Switches by which the server steers the whole app. One that is absent or invalid (the string "false") is off. */
export const AppControls = partial({
  minAppVersion: required.text,
  appMaintenanceEnabled: required.flag,
  phoneUpdateEnabled: required.flag,
  inAppMessagingKillSwitch: required.flag,
  /** Read both windows with `timeoutOf`. */
  linkTimeoutWindow: minutes,
  syncTimeoutWindow: minutes,
})
export type AppControls = Infer<typeof AppControls>

/**
 * Converts a timeout of the app controls from minutes to milliseconds. Defaults to 20 minutes unless it is above zero.
 */
export const timeoutOf = (window: number | string | undefined) => (Number(window) > 0 ? Number(window) : 20) * MINUTE
