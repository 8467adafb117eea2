const encoded = (value: string | number) => encodeURIComponent(value).replaceAll("'", '%27')

/** What a form is told about its user, to stand after the "?" or "#" of its address. */
export const hiddenFields = (fields: Record<string, string | number | null | undefined>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encoded(value ?? '')}`)
    .join('&')
