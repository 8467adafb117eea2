/*
 * Builds example bank fees and bills whose dates are counted back from the moment of the call, so
 * they stay recent while the server runs. `exampleBankFees` hands rows of name, age in days,
 * amount and type to `bank`, which takes the totals from the same rows that it formats.
 */
import { readFileSync } from 'node:fs'
import type { BankFeeSummary } from '../../src/api/records/bankFees'
import type { RecentBill } from '../../src/api/records/bills'
import { daysAgo } from '../accounts'

type Fee = [name: string, days: number, amount: number, feeType?: string]

const dateOf = (days: number) => daysAgo(days).slice(0, 10)

/**
 * Sum and count cover negative rows too: Summit Savings comes to 96.75 over 8 rows, with the
 * adjustment of -12.5 among them.
 */
function bank(itemId: string, institutionName: string, institutionLogo: string, fees: Fee[]): BankFeeSummary {
  return {
    itemId,
    institutionName,
    institutionLogo,
    feeSum: fees.reduce((sum, [, , amount]) => sum + amount, 0),
    feeCount: fees.length,
    fees: fees.map(([name, days, amount, feeType]) => ({ name, date: dateOf(days), amount, feeType })),
  }
}

/**
 * `bankFeesOf` in finance.ts matches these institution names exactly against those of the linked
 * cards, so a renamed bank loses its fees there.
 */
export const exampleBankFees = () => [
  bank('item-harbor', 'Harbor Credit Union', readFileSync('server/pictures/harbor-credit-union.png', 'base64'), [
    ['Overdraft fee', 12, 35, 'OVERDRAFT'],
    ['Out-of-network ATM fee', 40, 2.5, 'ATM'],
  ]),
  bank('item-summit', 'Summit Savings', '', [
    ['Monthly maintenance fee', 6, 12, 'BANKING'],
    ['Foreign transaction fee, Hotel Miramar Lisboa', 19, 7.25, 'FOREIGN'],
    ['Overdraft fee', 27, 34, 'OVERDRAFT'],
    ['Monthly maintenance fee', 36, 12, 'BANKING'],
    ['Fee adjustment', 44, -12.5],
    ['ATM withdrawal fee', 58, 3, 'ATM'],
    ['Late payment fee', 63, 29, 'LATE'],
    ['Monthly maintenance fee', 67, 12, 'BANKING'],
  ]),
]

export const exampleBills = (): Record<'cableBills' | 'telecomBills', RecentBill[]> => ({
  cableBills: [{ id: 1, merchantName: 'Brightline Cable', name: 'BRIGHTLINE 0042', amount: 89.99, date: dateOf(9) }],
  telecomBills: [{ id: 2, merchantName: '', name: 'Northwind Mobile', amount: 45.5, date: dateOf(16) }],
})
