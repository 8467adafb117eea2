/** Puts the record in the place of the one with its id, or else at the end. Changes the list. */
export function upsert<Entry extends { id: unknown }>(list: Entry[], entry: Entry) {
  const index = list.findIndex(({ id }) => id === entry.id)
  list[index < 0 ? list.length : index] = entry
}
