import type { Action } from '@reduxjs/toolkit'
import { useEffect, useLayoutEffect, useState, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { useHandleBack } from '../hooks/useHandleBack'
import { useAppDispatch } from '../store/hooks'
import { makeStack } from './makeStack'
import { withRoutes, type AnyRoutes } from './routeTable'

const DOUBLE_TAP_MS = 300

/** The navigator of an onboarding walk. Each time it appears, `start` puts the step history at its first route. */
export function makeWalk(routes: AnyRoutes, start: () => Action) {
  const Steps = makeStack(
    Object.fromEntries(
      Object.entries(routes).map(([name, route]) => [name, { ...route, screen: withBackHandling(route.screen) }]),
    ),
  )

  // A sibling before the steps, because a parent's effect would run after the first page has read the history.
  function Start() {
    const dispatch = useAppDispatch()
    useLayoutEffect(() => void dispatch(start()), [dispatch])
    return null
  }

  function Walk() {
    return (
      <>
        <Start />
        <Steps />
      </>
    )
  }
  return withRoutes(Walk, routes)
}

function withBackHandling(Screen: ComponentType) {
  return function Step() {
    useHandleBack()
    return (
      <>
        <Screen />
        <SecondTapCatcher />
      </>
    )
  }
}

/** Steps have their buttons in the same place, so the second half of a double tap would answer the next one unread. */
function SecondTapCatcher() {
  const [isCatching, setCatching] = useState(true)
  useEffect(() => {
    const timer = setTimeout(setCatching, DOUBLE_TAP_MS, false)
    return () => clearTimeout(timer)
  }, [])
  return isCatching && <View style={StyleSheet.absoluteFill} />
}
