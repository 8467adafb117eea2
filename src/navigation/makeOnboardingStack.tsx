import type { Action } from '@reduxjs/toolkit'
import { useLayoutEffect, type ComponentType } from 'react'
import { useHandleBack } from '../hooks/useHandleBack'
import { useAppDispatch } from '../store/hooks'
import { makeStack } from './makeStack'
import { withRoutes, wrapEach, type AnyRoutes } from './routeTable'

/** An onboarding navigator. On each mount, `start` resets the step history to its first route. */
export function makeOnboardingStack(routes: AnyRoutes, start: () => Action) {
  const Steps = makeStack(wrapEach(routes, withBackHandling))

  // A sibling before the steps, because a parent's effect would run after the first page has read the history.
  function Start() {
    const dispatch = useAppDispatch()
    useLayoutEffect(() => void dispatch(start()), [dispatch])
    return null
  }

  function OnboardingStack() {
    return (
      <>
        <Start />
        <Steps />
      </>
    )
  }
  return withRoutes(OnboardingStack, routes)
}

function withBackHandling(Screen: ComponentType) {
  return function Step() {
    useHandleBack()
    return <Screen />
  }
}
