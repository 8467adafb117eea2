export const VERSION = 7

export type StoredSections = Record<string, Record<string, unknown> | undefined>

/** Brings the sections of a stored copy up to the present version. May throw on a copy that is not as it was written. */
export function migrate(sections: StoredSections, _version: number): StoredSections {
  return sections
}
