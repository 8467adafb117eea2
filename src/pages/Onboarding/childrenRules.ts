const ORDINALS = ['first', 'second', 'third', 'fourth', 'fifth']

export const childNumberToText = (childNumber: number) => ORDINALS[childNumber - 1] ?? 'unknown'

/** "5+" is five; "expecting" is no number. */
const getNumberOfChildren = (count = '') => parseInt(count, 10)

export const hasChildren = (count: string) => getNumberOfChildren(count) > 0

export const shouldAskForNextChildsGenderAndAge = (childNumber: number | undefined, count: string | undefined) =>
  childNumber !== undefined && childNumber < getNumberOfChildren(count)
