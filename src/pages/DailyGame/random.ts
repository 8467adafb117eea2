/** One entry at random, or undefined from an empty list. */
export const pickOne = <Entry>(list: readonly Entry[]): Entry | undefined =>
  list[Math.floor(Math.random() * list.length)]
