import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { nav } from '../../hooks/navigation'
import { useAnnouncement } from '../../hooks/useAnnouncement'
import { useIsAppActive } from '../../hooks/useIsAppActive'
import { theme } from '../../theme/theme'
import { onFlash, type Flash } from '../../utils/flash'
import { inBrowser } from '../../utils/platform'
import { CustomText } from '../text/CustomText'

const DURATION_MS = 3000
const SLIDES_MS = 300
const PADDING = 14
const BACKGROUNDS = {
  default: theme.colors.BG_EMPHASIS,
  success: theme.colors.ICON_CONNECTED,
  danger: theme.colors.BG_DANGER,
}

/**
 * Renders the messages of `showFlash`. Mounted last in the app, so that they appear above sheets too. A message that
 * comes while the person is in another app waits for them.
 */
export function FlashHost() {
  const [flash, setFlash] = useState<Flash>()
  const [shown] = useState(() => new Animated.Value(0))
  const { top } = useSafeAreaInsets()
  const isActive = useIsAppActive()
  useAnnouncement(isActive && flash?.message)

  useEffect(() => onFlash((next) => setFlash({ ...next })), [])
  useEffect(() => {
    if (!flash?.endsWithPage || !nav.isReady()) return
    const page = nav.getCurrentRoute()?.key
    return nav.addListener('state', () => nav.getCurrentRoute()?.key !== page && setFlash(undefined))
  }, [flash])
  useEffect(() => {
    if (!flash || !isActive) return
    const slideTo = (toValue: number) =>
      Animated.timing(shown, { toValue, duration: SLIDES_MS, useNativeDriver: !inBrowser })
    slideTo(1).start()
    const leave = () => slideTo(0).start(({ finished }) => finished && setFlash(undefined))
    const timer = setTimeout(leave, flash.duration ?? DURATION_MS)
    return () => clearTimeout(timer)
  }, [flash, shown, isActive])

  if (!flash) return null
  const backgroundColor = flash.backgroundColor ?? BACKGROUNDS[flash.type ?? 'default']
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [-top - 60, 0] })
  return (
    <Animated.View
      role="alert"
      aria-live={inBrowser ? 'polite' : undefined}
      style={[styles.flash, { backgroundColor, opacity: shown, transform: [{ translateY }] }]}
    >
      <Pressable onPress={() => setFlash(undefined)} style={{ padding: PADDING, paddingTop: top + PADDING }}>
        <CustomText style={[styles.message, flash.textStyle]}>{flash.message}</CustomText>
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  flash: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1000 },
  message: { fontFamily: theme.FONT_FAMILY, fontSize: 15, color: theme.colors.TEXT_INVERSE, textAlign: 'center' },
})
