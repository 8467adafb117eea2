import { redactSecrets } from '../src/utils/redactSecrets'

/** A snapshot of plain data. */
export function plainCopy(value: unknown, holders: object[] = []): unknown {
  if (typeof value === 'function') return '(function)'
  if (typeof value === 'bigint' || typeof value === 'symbol') return String(value)
  if (typeof value !== 'object' || value === null) return value
  if (holders.includes(value)) return '(circle)'
  if (value instanceof Date) return value.toJSON()
  if (value instanceof Error) return { name: value.name, message: value.message }
  // A view or React element references the whole app.
  if ('nodeType' in value || '$$typeof' in value) return '(view)'

  const copy = (part: unknown) => plainCopy(part, [...holders, value])
  if (Array.isArray(value)) return value.map(copy)
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, copy(part)]))
}

/** The same without secrets. */
export const recordable = (value: unknown) => redactSecrets(plainCopy(value))
