import { nativeModule } from './nativeModule'

export type AdjoeOptions = {
  userId: string
  /** Only with the consent to personalised ads. The gender is in lower case, or "unknown". */
  playtimeUserProfile?: { birthday?: string; gender: string }
}

/** adjoe Playtime, Android only. On iOS the wall is a web address. */
export interface Adjoe {
  init(appHash: string, options: AdjoeOptions): Promise<void>
  /** Resolves once the catalogue is shown. */
  showCatalog(): Promise<void>
}

export const Adjoe = nativeModule<Adjoe>('Adjoe')
