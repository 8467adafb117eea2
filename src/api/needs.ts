import { isRecord } from '../utils/records'

/**
 * What an answer must bring to count: a path, and after a colon what must stand there.
 *
 *     'link:text'   'points:number'   'currentUser.id'   'tasks[]'   'tasks[].id'   '[].week:text'   'links?[].id'
 *
 * Without a kind anything but null will do. `[]` is a list, and what follows holds for each entry. A field marked `?`
 * may be absent. An empty list of needs asks only for a record.
 */
export type Needs = readonly string[]

const KINDS: Record<string, (value: unknown) => boolean> = {
  any: (value) => value != null,
  text: (value) => typeof value === 'string',
  boolean: (value) => typeof value === 'boolean',
  record: isRecord,
  // The server sends some numbers as text.
  number: (value) => (typeof value === 'number' || (typeof value === 'string' && value !== '')) && isFinite(+value),
}

function holds(value: unknown, [step, ...rest]: string[], kind: string): boolean {
  if (step === undefined) return KINDS[kind](value)
  if (step === '?') return value == null || holds(value, rest, kind)
  if (step === '[]') return Array.isArray(value) && value.every((entry) => holds(entry, rest, kind))
  return isRecord(value) && holds(value[step], rest, kind)
}

/** The first need that the body does not meet. */
export function unmetNeed(body: unknown, needs: Needs): string | undefined {
  if (needs.length === 0) return isRecord(body) ? undefined : 'a record'
  return needs.find((need) => {
    const [path, kind = 'any'] = need.split(':')
    return !holds(body, path.match(/\[]|\?|[^.?[\]]+/g) ?? [], kind)
  })
}
