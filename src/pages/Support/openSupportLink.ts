import { openOutside } from '../../native/openInApp'

/** Hands the address to the system without waiting. Nothing opens where the server sent none. */
export function openSupportLink(address: string | undefined) {
  if (address) void openOutside(address)
}
