// The building blocks of the schemas in `records/`. A `required` field fails its record; all others fall back.
import * as v from 'valibot'
import { isRecord } from '../utils/records'

export type Schema<Output = unknown> = v.GenericSchema<unknown, Output>
export type Infer<Of extends Schema> = v.InferOutput<Of>

type Fields<Entries extends v.ObjectEntries> = Infer<v.ObjectSchema<Entries, undefined>>

// The server sends some numbers as text.
const numeric = v.pipe(v.union([v.number(), v.pipe(v.string(), v.decimal(), v.transform(Number))]), v.finite())

/** For what the app cannot do without: an id, a balance, the flag that decides a flow. */
export const required = {
  /** A number or a string, kept as it came. An id that is always an integer is a `number`. */
  id: v.union([v.number(), v.string()]),
  text: v.string(),
  number: numeric,
  points: v.pipe(numeric, v.transform(Math.round)),
  flag: v.boolean(),
}

export const text = v.fallback(required.text, '')
export const number = v.fallback(required.number, 0)
export const points = v.fallback(required.points, 0)
export const flag = v.fallback(required.flag, false)

/** Points for which 0 also means "use the default". */
export const pointsOr = (usual: number) => v.fallback(v.pipe(required.points, v.notValue(0)), usual)

/** Undefined when the field is absent, null or invalid. */
export const maybe = <Output>(schema: Schema<Output>) => v.fallback(v.optional(schema), undefined)

/** Null when the field is absent, null or invalid. */
export const orNull = <Output>(schema: Schema<Output>) => v.fallback(v.nullable(schema), null)

/** A string that is typed as one of the known names. A newer server may send others, and they pass. */
export const named = <Name extends string>() => required.text as Schema as Schema<Name>

// Valibot's own object schemas accept arrays.
const anyRecord = v.custom<unknown>(isRecord)

/** Unknown fields pass at runtime but are not in the type, so a misspelled field does not compile. */
export const record = <Entries extends v.ObjectEntries>(entries: Entries) =>
  v.pipe(anyRecord, v.looseObject(entries) as Schema) as Schema<Fields<Entries>>

/** A record without its unknown fields: for one that is spread into a section, where they could overwrite others. */
export const exactly = <Entries extends v.ObjectEntries>(entries: Entries) =>
  v.pipe(anyRecord, v.object(entries) as Schema) as Schema<Fields<Entries>>

/** A nested record whose fields all fall back, even when the record itself is absent or invalid. */
export function recordOrDefaults<Entries extends v.ObjectEntries>(entries: Entries) {
  const schema = record(entries)
  return v.fallback(schema, () => v.parse(schema, {}))
}

const isPresent = <Value>(value: Value | undefined): value is Value => value !== undefined

const withoutUndefined = <Value>(fields: Record<string, Value | undefined>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => isPresent(value))) as Record<string, Value>

/** A record of which any field may be missing. An invalid one is left out, so that the rest can update old values. */
export function partial<Entries extends Record<string, Schema>>(entries: Entries) {
  const optional = Object.fromEntries(Object.entries(entries).map(([name, schema]) => [name, maybe(schema)]))
  const schema: Schema = v.pipe(record(optional), v.transform(withoutUndefined))
  return schema as Schema<{ [Name in keyof Entries]?: Infer<Entries[Name]> }>
}

/** Like `partial`, but a record without any of the fields is invalid. */
export const someOf = <Entries extends Record<string, Schema>>(entries: Entries) =>
  v.pipe(
    partial(entries),
    v.check((fields) => Object.keys(entries).some((name) => name in fields)),
  )

/** Must be a list; an invalid entry drops out. A list that decides about money is a `v.array`, which drops nothing. */
export const listOf = <Entry>(entry: Schema<Entry>): Schema<Entry[]> =>
  v.pipe(
    v.array(maybe(entry)),
    v.transform((entries) => entries.filter(isPresent)),
  )

/** Like `listOf`, but empty when the field is absent or not a list. */
export const listOrEmpty = <Entry>(entry: Schema<Entry>) => v.fallback(listOf(entry), () => [])

/** An answer's main list where the server may omit it. Anything else in its place fails, so the last list stays. */
export const listIfSent = <Entry>(entry: Schema<Entry>) => v.nullish(listOf(entry), () => [])

/** Must be a record, with any keys; an invalid entry drops out. */
export const mapOf = <Entry>(entry: Schema<Entry>): Schema<Record<string, Entry>> =>
  v.pipe(
    anyRecord,
    v.record(v.string(), maybe(entry)) as Schema<Record<string, Entry | undefined>>,
    v.transform(withoutUndefined<Entry>),
  )
