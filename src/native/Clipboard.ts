import { nativeModule } from './nativeModule'

export interface Clipboard {
  setText(text: string): Promise<void>
}

export const Clipboard = nativeModule<Clipboard>('Clipboard')
