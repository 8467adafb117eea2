/** A text longer than `length` is cut so that it has that length including "...". */
export const truncate = (text: string, length: number) =>
  text.length > length ? `${text.slice(0, length - 3)}...` : text
