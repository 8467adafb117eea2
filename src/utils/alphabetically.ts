let collator: Intl.Collator | undefined

/** Sorts texts as the phone's language does. `localeCompare` does the same, but a phone makes a collator for each call. */
export const alphabetically = (a: string, b: string) => (collator ??= new Intl.Collator()).compare(a, b)
