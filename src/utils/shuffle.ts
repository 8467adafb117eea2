/** Shuffles the list in place and returns it. */
export function shuffleList<Entry>(list: Entry[]): Entry[] {
  for (let i = list.length - 1; i > 0; i--) {
    const j = Math.floor(Math.random() * (i + 1))
    ;[list[i], list[j]] = [list[j], list[i]]
  }
  return list
}
