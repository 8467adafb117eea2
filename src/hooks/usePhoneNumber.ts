import type parsePhoneNumber from 'libphonenumber-js/min'
import { useEffect, useState } from 'react'
import { SECOND } from '../utils/time'

let loaded: typeof parsePhoneNumber | undefined

const loadLibrary = () => import('libphonenumber-js/min')

/** Like `usePhoneNumber`, for a handler that can wait for the library. Rejects if that fails to load. */
export const readPhoneNumber = async (text: string) => (await loadLibrary()).default(text, 'US')

/**
 * Parses a phone number, as a US number unless it has a country code. Undefined until the library has loaded: it is 200
 * KB, so it is imported lazily.
 */
export function usePhoneNumber(text: string) {
  const [parse, setParse] = useState(() => loaded)

  useEffect(() => {
    if (parse) return
    const load = () =>
      loadLibrary().then(
        (library) => {
          loaded = library.default
          setParse(() => library.default)
        },
        () => {},
      )
    void load()
    const again = setInterval(load, SECOND)
    return () => clearInterval(again)
  }, [parse])

  return parse?.(text, 'US')
}
