import { nativeModule, type Unsubscribe } from './nativeModule'

/** Android's back key. The newest handler is asked first; one that returns true has used the press up. */
export interface BackKey {
  onBackPress(handler: () => boolean): Unsubscribe
}

export const BackKey = nativeModule<BackKey>('BackKey')
