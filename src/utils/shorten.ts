/** A text longer than `length` is cut so that it has that length including "...". */
export const shorten = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length - 3)}...` : text
