const SUFFIXES = ['K', 'M', 'B', 'T']

/** 1,234 with one decimal reads "1.2K". A number below 1,000 stays the number it is. */
export function abbrNum(number: number, decimals: number): number | string {
  const factor = 10 ** decimals
  for (let step = SUFFIXES.length - 1; step >= 0; step--) {
    const size = 1000 ** (step + 1)
    if (number >= size) {
      const rounded = Math.round((number * factor) / size) / factor
      return rounded === 1000 && SUFFIXES[step + 1] ? `1${SUFFIXES[step + 1]}` : `${rounded}${SUFFIXES[step]}`
    }
  }
  return number
}
