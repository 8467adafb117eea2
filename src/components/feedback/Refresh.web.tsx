import { useRef, type TouchEvent, type WheelEvent } from 'react'
import { StyleSheet, View, type RefreshControlProps } from 'react-native'
import { Spinner } from './Spinner'

const WHEEL_PULL = 150
const TOUCH_PULL = 80
const PAUSE_MS = 1000

const isAtTop = ({ currentTarget }: WheelEvent | TouchEvent) => (currentTarget.lastElementChild?.scrollTop ?? 0) <= 0

/** A browser has no pull to refresh: here one scrolls or pulls on past the top. The list arrives as `children`. */
export function Refresh({ refreshing, onRefresh, children, style }: RefreshControlProps) {
  const pull = useRef({ wheeled: 0, touchedAt: Infinity, firedAt: -Infinity })

  function refresh(time: number) {
    if (refreshing || time - pull.current.firedAt < PAUSE_MS) return
    pull.current.firedAt = time
    onRefresh?.()
  }

  function onWheel(event: WheelEvent) {
    const wheeled = isAtTop(event) && event.deltaY < 0 ? pull.current.wheeled - event.deltaY : 0
    pull.current.wheeled = wheeled > WHEEL_PULL ? 0 : wheeled
    if (wheeled > WHEEL_PULL) refresh(event.timeStamp)
  }

  function onTouchStart(event: TouchEvent) {
    pull.current.touchedAt = isAtTop(event) ? event.touches[0].clientY : Infinity
  }

  function onTouchEnd(event: TouchEvent) {
    if (event.changedTouches[0].clientY - pull.current.touchedAt > TOUCH_PULL) refresh(event.timeStamp)
  }

  return (
    <View style={style}>
      {refreshing && <Spinner aria-label="Refreshing" style={styles.spinner} />}
      <div style={{ display: 'contents' }} onWheel={onWheel} onTouchStart={onTouchStart} onTouchEnd={onTouchEnd}>
        {children}
      </div>
    </View>
  )
}

const styles = StyleSheet.create({ spinner: { padding: 10 } })
