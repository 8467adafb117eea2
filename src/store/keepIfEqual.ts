import { current, isDraft } from '@reduxjs/toolkit'

/**
 * For a reducer that stores something which is fetched often: the stored value if the fetched one has the same content.
 * A new but equal value would re-render everything that reads it, Home under the page in front included.
 */
export const keepIfEqual = <Value>(stored: Value, fetched: Value) =>
  JSON.stringify(isDraft(stored) ? current<unknown>(stored) : stored) === JSON.stringify(fetched) ? stored : fetched
