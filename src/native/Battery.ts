import { nativeModule } from './nativeModule'

export interface Battery {
  /** From 0 to 1. */
  batteryLevel(): Promise<number>
}

export const Battery = nativeModule<Battery>('Battery')
