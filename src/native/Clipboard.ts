import { door } from './door'

export interface Clipboard {
  setText(text: string): Promise<void>
}

export const Clipboard = door<Clipboard>('Clipboard')
