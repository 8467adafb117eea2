/** Replaces the record that has the same id, or appends it. Mutates the list. */
export function upsert<Entry extends { id: unknown }>(list: Entry[], entry: Entry) {
  const index = list.findIndex(({ id }) => id === entry.id)
  list[index < 0 ? list.length : index] = entry
}
