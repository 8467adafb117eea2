import { CommonActions } from '@react-navigation/native'
import { nav } from '../hooks/navigation'
import { nestedParams, type Place } from './places'

/** Opens a route at any depth of the current root stack, from anywhere in the app. */
export function openPlace({ path }: Place, params?: object) {
  nav.dispatch({ ...CommonActions.navigate(path[0], nestedParams(path, params)), target: nav.getRootState()?.key })
}
