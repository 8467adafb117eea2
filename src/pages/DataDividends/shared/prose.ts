type Address = 'privacyPolicyUrl' | 'participatingBusinessesUrl' | 'privacyChoicesUrl' | 'appUsageListUrl'

export type Link = { label: string; to: Address }

/** Text with inline links, and amounts in the brand colour. */
export type Prose = string | (string | Link | { amount: string })[]

export const BUSINESSES: Link = { label: 'Participating Businesses', to: 'participatingBusinessesUrl' }
export const PRIVACY_POLICY: Link = { label: 'Privacy Policy', to: 'privacyPolicyUrl' }

export const plainText = (prose: Prose) =>
  [prose]
    .flat()
    .map((piece) => (typeof piece === 'string' ? piece : 'amount' in piece ? piece.amount : piece.label))
    .join('')
