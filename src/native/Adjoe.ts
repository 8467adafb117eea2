import { nativeModule } from './nativeModule'

export type AdjoeOptions = {
  userId: string
  /** Only with the consent to personalised ads. */
  playtimeUserProfile?: { birthday?: string; gender: string }
}

/** As adjoe takes it, in its SDK and in the address of its web wall. */
export const adjoeGender = (gender: string | undefined) =>
  !gender || gender === 'OTHER' ? 'unknown' : gender.toLowerCase()

/** adjoe Playtime, Android only. On iOS the wall is a web address. */
export interface Adjoe {
  init(appHash: string, options: AdjoeOptions): Promise<void>
  /** Resolves once the catalogue is shown. */
  showCatalog(): Promise<void>
}

export const Adjoe = nativeModule<Adjoe>('Adjoe')
