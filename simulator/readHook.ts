import type { Store } from '@reduxjs/toolkit'
import { createElement } from 'react'
import { renderToString } from 'react-dom/server'
import { Provider, type ProviderProps } from 'react-redux'

/** For tests in Node: what a hook returns with the store as it is now. Its effects do not run. */
export function readHook<Result>(store: Store, useHook: () => Result): Result {
  let result!: Result
  function Reader() {
    result = useHook()
    return null
  }
  renderToString(createElement(Provider, { store } as ProviderProps, createElement(Reader)))
  return result
}
