import { door } from './door'

export interface Battery {
  /** From 0 to 1. */
  batteryLevel(): Promise<number>
}

export const Battery = door<Battery>('Battery')
