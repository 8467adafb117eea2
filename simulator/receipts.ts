import { DAY } from '../src/utils/time'

/** What the receipt partners deliver: one purchase a day, from yesterday back. */
export const sampleReceipts = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    merchantName: 'Corner Market',
    date: new Date(Date.now() - (index + 1) * DAY).toISOString(),
    products: [
      { productDescription: 'Oat milk', totalPrice: 4.5 },
      { productDescription: 'Sourdough bread', totalPrice: 6.25 },
    ],
    total: 10.75,
  }))

const HISTORY_GAP = 30 * DAY
const HISTORY_BATCH = 15

/** One purchase every 30 days since `fromDate`, oldest first. A second collection finds the same ones. */
export function historyInBatches(fromDate: string) {
  const [sample] = sampleReceipts(1)
  const receipts: (typeof sample & { continuationDate: string })[] = []
  for (let time = Math.ceil(Date.parse(fromDate) / HISTORY_GAP) * HISTORY_GAP; time < Date.now(); time += HISTORY_GAP) {
    const date = new Date(time).toISOString()
    receipts.push({ ...sample, date, continuationDate: date })
  }
  return Array.from({ length: Math.ceil(receipts.length / HISTORY_BATCH) }, (_, index) =>
    receipts.slice(index * HISTORY_BATCH, (index + 1) * HISTORY_BATCH),
  )
}

export const failureWithCode = (code: string, message: string) => Object.assign(new Error(message), { code })
