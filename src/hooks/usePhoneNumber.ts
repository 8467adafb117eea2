import { onDemand } from '../utils/onDemand'
import { useOnDemand } from './useOnDemand'

// 200 KB.
const library = onDemand(() => import('libphonenumber-js/min'))

export const NO_US_NUMBER = 'Please enter a US phone number.'

/** Like `usePhoneNumber`, for a handler that can wait for the library. Rejects if that fails to load. */
export async function readPhoneNumber(text: string) {
  if (!(await library.load())) throw library.failure
  return library.loaded?.default(text, 'US')
}

/** Parses a phone number, as a US number unless it has a country code. Undefined until the library has loaded. */
export const usePhoneNumber = (text: string) => useOnDemand(library).module?.default(text, 'US')
