import type { User } from '../../api/records/user'

// By code point, so that a surrogate pair is not split.
const firstLetter = (name?: string | null) => [...(name ?? '').trim()][0] ?? ''

export const initialsOf = ({ firstName, lastName }: Partial<Pick<User, 'firstName' | 'lastName'>>) =>
  (firstLetter(firstName) + firstLetter(lastName)).toUpperCase()

/** How far a balance is from the cash-out minimum. `fill` runs from 0 to 1. */
export function cashoutProgress(points: number, minimum: number) {
  if (points >= minimum) return { isReached: true, remaining: 0, fill: 1 }
  return { isReached: false, remaining: minimum - points, fill: points > 0 ? points / minimum : 0 }
}
