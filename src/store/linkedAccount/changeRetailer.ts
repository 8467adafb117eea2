import { statusAfterFailure, type LinkedRetailer, type LinkedRetailers } from './linkedRetailer'

/** A record whose fields are unchanged stays the same object, so that its card does not re-render. */
export function change(retailers: LinkedRetailers, key: string, fields: LinkedRetailer) {
  Object.assign((retailers[key] ??= {}), fields)
}

export function fail(retailers: LinkedRetailers, key: string, fields?: LinkedRetailer) {
  change(retailers, key, { status: statusAfterFailure(retailers[key]), ...fields })
}

/** Ends every run that began before it. */
export function unlink(retailers: LinkedRetailers, key: string, fields?: LinkedRetailer) {
  const ended = { isUnlinking: false, isSyncing: false, syncId: undefined, logins: undefined }
  change(retailers, key, { status: 'UNLINKED', unlinks: (retailers[key]?.unlinks ?? 0) + 1, ...ended, ...fields })
}

/**
 * After a login or an unlink at Microblink: a shop that came from Rover went on earning there until now. The account
 * that Rover holds is nobody's from here on, and `removeStaleConnections` removes it.
 */
export function leaveRover({ roverLinkedRetailers: rover }: { roverLinkedRetailers: LinkedRetailers }, key: string) {
  if ((rover[key]?.status ?? 'UNLINKED') !== 'UNLINKED') unlink(rover, key)
}
