import { isRecord } from '../records'
import { RETAILER_ORDER } from './retailers'

/** The retailers on offer, then those that the value of the experiment ACTIVE_LINK_RETAILERS adds; each once. */
export function listingOrder(value: unknown): string[] {
  const additional = isRecord(value) && Array.isArray(value.additional) ? value.additional : []
  return [...new Set([...RETAILER_ORDER, ...additional.filter((key) => typeof key === 'string')])]
}
