import validator from 'card-validator'

export type CardForm = { number: string; name: string; expiry: string; cvc: string }

/** "wrong" is a form that looks complete, yet fails. */
export function checkCard({ number, name, expiry, cvc }: CardForm): 'valid' | 'wrong' | 'incomplete' {
  const { card, isValid } = validator.number(number.replaceAll(' ', ''))
  if (cvc.length !== (card?.type === 'american-express' ? 4 : 3)) return 'incomplete'
  if (isValid && validator.cardholderName(name).isValid && validator.expirationDate(expiry).isValid) return 'valid'
  return number.length >= 18 && expiry.length === 5 && name.length > 0 ? 'wrong' : 'incomplete'
}
