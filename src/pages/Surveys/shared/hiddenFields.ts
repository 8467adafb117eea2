const encoded = (value: string | number) => encodeURIComponent(value).replaceAll("'", '%27')

/** The user's details for a form, to append after the "?" or "#" of its URL. */
export const hiddenFields = (fields: Record<string, string | number | null | undefined>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encoded(value ?? '')}`)
    .join('&')
