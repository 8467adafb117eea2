import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import {
  institutionLogoOf,
  type ConnectionError,
  type ConnectionErrorType,
} from '../../Connections/shared/connectionErrors'

export const MOST_ICONS = 3

const TITLES = {
  location: 'Location Rewards',
  health: 'Health Data',
  plaid: 'Card Connection',
  gmail: 'Gmail',
  chatgpt: 'ChatGPT',
}

export function consolidatedTitle(errors: ConnectionError[], errorTypes: ConnectionErrorType[]) {
  if (errorTypes.length !== 1) return 'Connections'
  const [first] = errors
  if (first.type !== 'retailer') return TITLES[first.type]
  return errors.length === 1 ? RETAILER_NAME[first.retailerId] : `${errors.length} retailer issues`
}

/** The fanned-out icons show the first error of each kind, unless it is a card whose bank has no logo. */
export function fanOf(errors: ConnectionError[], errorTypes: ConnectionErrorType[]) {
  const shown = errorTypes
    .flatMap((kind) => errors.find(({ type }) => type === kind) ?? [])
    .filter((error) => error.type !== 'plaid' || institutionLogoOf(error.plaidLink))
    .slice(0, MOST_ICONS)
  return shown.map((error, index) => {
    const fromMiddle = index - (shown.length - 1) / 2
    return { error, degrees: 12 * fromMiddle, shift: 12 * fromMiddle }
  })
}
