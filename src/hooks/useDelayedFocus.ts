import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'
import { SECOND } from '../utils/time'

/** A `ref` for the field that takes the focus once its page has slid in, unless the user has moved on by then. */
export function useDelayedFocus() {
  const navigation = useNavigation()
  const field = useRef<TextInput>(null)
  useEffect(() => {
    const timer = setTimeout(() => navigation.isFocused() && field.current?.focus(), SECOND)
    return () => clearTimeout(timer)
  }, [navigation])
  return field
}
