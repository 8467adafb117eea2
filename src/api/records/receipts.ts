/** One history sync on record. Only their number per retailer matters. */
export type LongSync = { retailer: string }

/** One week of a retailer's sync history. */
export type ReceiptSync = { dataValues: { week: string; TaskId?: number } }

/** Prices are dollars. */
export type ScannedReceiptProduct = { productDescription: string; totalPrice: number }

export type ScannedReceipt = {
  merchantName: string
  receiptDate: string
  products: ScannedReceiptProduct[]
  total: number
}

export type ReceiptScanBonus = {
  type: 'scan_volume_bonus' | 'scan_week_streak_bonus'
  description: string
  amount: number
}

export type ReceiptScanResult = {
  receipt: ScannedReceipt
  /** The whole award, bonuses included. */
  points: number
  bonus?: ReceiptScanBonus
  /** `type` is an ordinal word, "First" to "Fifth". */
  activation?: { bonus: number; type: string }
}

export type NextActivation = {
  /** 0 when none is on offer. */
  nextActivationBonus?: number
  /** Minutes from now; 0 without a deadline. */
  nextActivationTimeLimit?: number
  nextActivationBonusType?: string
}

export type ReceiptScanInfo = {
  receiptScanPoints: number
  activationInfo?: NextActivation
  weekScanVolume: number
  weekStreak: number
  activeThisWeek: boolean
}
