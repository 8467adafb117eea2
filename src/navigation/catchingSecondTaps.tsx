import type { ComponentType } from 'react'
import { SecondTapCatcher } from '../components/layout/SecondTapCatcher'
import { wrapEach, type AnyRoutes } from './routeTable'

/** For pages that ask something: the double tap that opened one does not answer it. */
export const catchingSecondTaps = (routes: AnyRoutes) => wrapEach(routes, withCatcher)

function withCatcher(Screen: ComponentType) {
  return function Catching() {
    return (
      <>
        <Screen />
        <SecondTapCatcher />
      </>
    )
  }
}
