import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { runWhileActive } from './appStateEffects'

/**
 * Runs the effect when the page gains focus, and when the app returns to the foreground on it. The effect may return a
 * cleanup function. Wrap it in `useCallback`, or it runs on every render.
 */
export function useAppStateAwareFocusEffect(effect: () => unknown) {
  useFocusEffect(useCallback(() => runWhileActive(effect), [effect]))
}
