/** "1 day", "2 days". */
export const countOf = (count: number, unit: string) => `${count} ${unit}${count === 1 ? '' : 's'}`
