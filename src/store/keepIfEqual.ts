import { current, isDraft } from '@reduxjs/toolkit'

/**
 * For a reducer that stores a list which is fetched often: the stored list if the fetched one has the same content.
 * A new but equal list would re-render everything that reads it, Home under the page in front included.
 */
export const keepIfEqual = <Entry>(stored: Entry[], fetched: Entry[]) =>
  JSON.stringify(isDraft(stored) ? current<unknown>(stored) : stored) === JSON.stringify(fetched) ? stored : fetched
