import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

const DOUBLE_TAP_MS = 300

/** Steps have their buttons in the same place, so the second half of a double tap would answer the next one unread. */
export function SecondTapCatcher() {
  const [isCatching, setCatching] = useState(true)
  useEffect(() => {
    const timer = setTimeout(setCatching, DOUBLE_TAP_MS, false)
    return () => clearTimeout(timer)
  }, [])
  return isCatching && <View style={StyleSheet.absoluteFill} />
}
