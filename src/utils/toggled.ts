/** The list without the entry if it holds it, otherwise with the entry at its end. */
export const toggled = <Entry>(list: readonly Entry[], entry: Entry) =>
  list.includes(entry) ? list.filter((other) => other !== entry) : [...list, entry]
