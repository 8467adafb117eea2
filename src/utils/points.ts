/** Converts points from the server or old persisted state ("1200", 1200.0, undefined) to an integer. */
export function wholePoints(value: unknown): number {
  const points = Math.round(Number(value))
  return Number.isFinite(points) ? points : 0
}

/** "12,345" as in the United States, whatever the phone's language. */
export const withCommas = (whole: number) => String(whole).replace(/\B(?=(\d{3})+$)/g, ',')

const isAmerican = globalThis.navigator?.language === 'en-US'
let format: Intl.NumberFormat | undefined

/**
 * "12,345", grouped as the phone's language does it. A browser takes long for its first `Intl` object, and Home would
 * wait for it, so the usual grouping is written out. A phone would make one for each `toLocaleString`.
 */
export const groupedPoints = (points: number) =>
  isAmerican && Number.isInteger(points) ? withCommas(points) : (format ??= new Intl.NumberFormat()).format(points)

/**
 * An amount of the points table: "300 pts". Until the table has been read it is undefined (see `useAmount`), and the
 * sentence names none: "Earn points for linking".
 */
export const amountText = (points: number | undefined, unit = 'pts', withoutAmount = 'points') =>
  points === undefined ? withoutAmount : `${points} ${unit}`

/** The same for what a week pays: "10 pts/week". */
export const weeklyText = (points: number | undefined, withoutAmount = 'weekly points') =>
  amountText(points, 'pts/week', withoutAmount)

/** 1,000 points are one dollar: 2,675 points read "$2.68". Rounded to the cent, halves away from zero. */
export const dollars = (points: number) => moneyText(points / 10)

/** An amount of dollars with its cents, without commas: "$9876.54". */
export const fullPrice = (amount: number) => moneyText(amount * 100)

function moneyText(allCents: number): string {
  const cents = Math.round(Math.abs(allCents))
  return `${allCents < 0 && cents > 0 ? '-' : ''}$${(cents / 100).toFixed(2)}`
}

/** A price rounded to whole dollars, halves away from zero. A non-number counts as 0. */
export const wholeDollars = (amount = 0) => Math.sign(amount) * Math.round(Math.abs(amount)) || 0

/** Puts a non-breaking space before "pts" or "points", so that no line ends between an amount and its unit. */
export const keepUnitAttached = (text: string) => text.replace(/ (?=(pts?|points?)\b)/gi, '\u00A0')
