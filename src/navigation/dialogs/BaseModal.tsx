import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { Animated, Keyboard, Modal, StyleSheet, useWindowDimensions, View } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { Dialog } from '../../components/sheets/Dialog'
import { BackKey } from '../../native/BackKey'
import { inBrowser, os } from '../../utils/platform'

const FADE_MS = 200
const CLOSE_HIT_SLOP = { top: 20, bottom: 20, left: 50, right: 50 }

type Props = {
  /** The accessibility label; not displayed. */
  label: string
  /** The box's size as fractions of the window. A long message makes it taller. */
  verticalPercent: number
  horizontalPercent: number
  hideCloseButton: boolean
  /** Removes the dialog that shows. Each dialog brings its own. */
  hide: () => void
  children: ReactNode
}

const fade = (opacity: Animated.Value, toValue: number) =>
  Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: !inBrowser })

/** The dark box of the root dialog, on a dimmed backdrop. */
export function BaseModal({ label, verticalPercent, horizontalPercent, hideCloseButton, hide, children }: Props) {
  const { width, height } = useWindowDimensions()
  const [opacity] = useState(() => new Animated.Value(0))

  // Also for a dialog that takes the place of one that is fading out.
  useEffect(() => fade(opacity, 1).start(), [opacity, hide])
  // The keyboard would cover the message.
  useEffect(() => Keyboard.dismiss(), [])

  function closeModal() {
    if (!hideCloseButton) fade(opacity, 0).start(({ finished }) => finished && hide())
  }

  const onBackKey = useEffectEvent(closeModal)
  useEffect(
    () =>
      BackKey.onBackPress(() => {
        onBackKey()
        return true
      }),
    [],
  )

  const size = { width: width * (horizontalPercent || 1), minHeight: height * (verticalPercent || 1) }
  const dialog = (
    <Animated.View style={[styles.veil, { opacity }]}>
      <View role="alertdialog" aria-label={label} style={[styles.box, size, !hideCloseButton && styles.clearOfButton]}>
        {children}
        {!hideCloseButton && (
          <CloseButton size={24} color="white" hitSlop={CLOSE_HIT_SLOP} onPress={closeModal} style={styles.close} />
        )}
      </View>
    </Animated.View>
  )

  // An iPhone drops a `Modal` that opens while a web page or a share sheet covers the app, and React Native never asks
  // again. A view waits beneath.
  if (os === 'ios' && !inBrowser)
    return (
      <View accessibilityViewIsModal style={StyleSheet.absoluteFill}>
        <Dialog aria-label={label} onClose={closeModal}>
          {dialog}
        </Dialog>
      </View>
    )
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={closeModal}>
      {dialog}
    </Modal>
  )
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20, backgroundColor: 'rgba(52,52,52,0.5)' },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 20,
    borderRadius: 5,
    backgroundColor: 'rgba(34,34,34,1)',
  },
  clearOfButton: { paddingVertical: 54 },
  close: { position: 'absolute', top: 10, right: 10 },
})
