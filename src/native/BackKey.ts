import { door, type Unsubscribe } from './door'

/** Android's back key. The newest handler is asked first; one that returns true has used the press up. */
export interface BackKey {
  onBackPress(handler: () => boolean): Unsubscribe
}

export const BackKey = door<BackKey>('BackKey')
