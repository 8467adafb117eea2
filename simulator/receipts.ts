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

export const failureWithCode = (code: string, message: string) => Object.assign(new Error(message), { code })
