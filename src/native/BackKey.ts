import { nativeModule, type Unsubscribe } from './nativeModule'

/** Android's back key. The newest handler is called first; returning true consumes the press. */
export interface BackKey {
  onBackPress(handler: () => boolean): Unsubscribe
}

export const BackKey = nativeModule<BackKey>('BackKey')
