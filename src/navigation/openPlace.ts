import { CommonActions } from '@react-navigation/native'
import { nav } from '../hooks/navigation'
import { nestedParams, type Place } from './places'

/** Opens a route of the present root stack from wherever the user is, however deep it lies. */
export function openPlace({ path }: Place, params?: object) {
  nav.dispatch({ ...CommonActions.navigate(path[0], nestedParams(path, params)), target: nav.getRootState()?.key })
}
