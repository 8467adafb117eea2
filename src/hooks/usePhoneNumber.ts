import type parsePhoneNumber from 'libphonenumber-js/min'
import { useEffect, useState } from 'react'
import { SECOND } from '../utils/time'

let loaded: typeof parsePhoneNumber | undefined

/**
 * The phone number that a text holds, read as a US one unless it names its country. None until the rules have loaded:
 * they weigh 200 KB, which every page that imported them would bring along.
 */
export function usePhoneNumber(text: string) {
  const [parse, setParse] = useState(() => loaded)

  useEffect(() => {
    if (parse) return
    const load = () =>
      import('libphonenumber-js/min').then(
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
