import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { runWhileActive } from './appStateEffects'

/**
 * Runs the effect when the page comes into view, and when the app returns to it. A function that the effect returns
 * is its cleanup. Wrap the effect in `useCallback`, or it runs at every drawing.
 */
export function useAppStateAwareFocusEffect(effect: () => unknown) {
  useFocusEffect(useCallback(() => runWhileActive(effect), [effect]))
}
