import type { Link, Prose } from './shared/prose'

export type DataUse = 'research' | 'ads'

export type Block = Prose | { bullets: string[] } | { use: DataUse; text: Prose; example?: string }

export type Question = { question: string; answer: Block[] }

const PRIVACY_CHOICES: Link = { label: 'Your Privacy Choices', to: 'privacyChoicesUrl' }

export const HOW_TO_DELETE: Prose = [
  'To ask us to delete it, send a request through ',
  PRIVACY_CHOICES,
  '. What you can ask for depends on the state you live in.',
]
