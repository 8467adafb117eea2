import { nativeModule } from './nativeModule'

/** The id is all zeros when the system withholds it. Both fields can change while the app runs. */
type AdvertisingInfo = { id: string; isAdTrackingLimited: boolean }

export interface AdvertisingId {
  read(): Promise<AdvertisingInfo>
}

export const AdvertisingId = nativeModule<AdvertisingId>('AdvertisingId')
