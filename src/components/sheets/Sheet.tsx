import {
  BottomSheetBackdrop,
  BottomSheetModal,
  BottomSheetScrollView,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
} from '@gorhom/bottom-sheet'
import { NavigationContext, NavigationRouteContext } from '@react-navigation/native'
import { useCallback, useContext, useEffect, useImperativeHandle, useMemo, type ReactNode, type Ref } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Easing, ReduceMotion } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { theme } from '../../theme/theme'
import { inBrowser } from '../../utils/platform'
import { Dialog } from './Dialog'
import { SheetHeader } from './SheetHeader'
import { useSheetModal } from './useSheetModal'

export type SheetHandle = { open: () => void; close: () => void }

type Props = {
  ref?: Ref<SheetHandle>
  /** Its title, and its name for screen readers. */
  label: string
  /** The row at its top, which does not scroll: the title with a cross, the cross alone, or nothing. */
  header?: 'title' | 'cross' | 'none'
  /** A control before the close button, such as "Clear All". */
  headerAction?: ReactNode
  /** Replaces the close button's default action. */
  onCrossPress?: () => void
  /** Rendered in a portal above the screens: of the page's contexts, only navigation is available inside. */
  children: ReactNode
  /** Without it the sheet fits its content. It is never taller than the screen. */
  height?: number
  duration?: number
  radius?: number
  backgroundColor?: string
  /** Where it can be dragged down. */
  drag?: 'all' | 'top' | 'none'
  /** When off, the top can still be dragged but shows no handle. */
  showsGrip?: boolean
  /** Whether a tap outside it closes it. */
  closeOnBackdrop?: boolean
  /** Whether Android's back key closes it. Otherwise the key closes the page too. */
  closeOnBack?: boolean
  /** Off for a sheet of fixed height whose content brings its own list. */
  scroll?: boolean
  onClosed?: () => void
}

const GAP_ABOVE = 24
const GRIP_ROOM = 24

/** A bottom sheet. It closes by itself when another page comes to the front. */
export function Sheet({
  ref,
  label,
  header = 'title',
  headerAction,
  onCrossPress,
  children,
  height,
  duration = 250,
  radius = theme.CONTAINER_BORDER_RADIUS,
  backgroundColor = 'white',
  drag = 'top',
  showsGrip = true,
  closeOnBackdrop = true,
  closeOnBack = true,
  scroll = true,
  onClosed,
}: Props) {
  const { open, close, modalProps } = useSheetModal({ onClosed, closeOnBack })
  useImperativeHandle(ref, () => ({ open, close }), [open, close])

  const navigation = useContext(NavigationContext)
  const route = useContext(NavigationRouteContext)
  useEffect(() => navigation?.addListener('blur', close), [navigation, close])

  const insets = useSafeAreaInsets()
  const room = useWindowDimensions().height - insets.top - GAP_ABOVE
  const snapPoints = useMemo(() => (height ? [Math.min(height, room)] : undefined), [height, room])
  const animation = useMemo(
    () => ({ duration, easing: Easing.out(Easing.cubic), reduceMotion: ReduceMotion.Never }),
    [duration],
  )
  // On a phone, a finger on a sheet's text would find this button behind it.
  const isButton = closeOnBackdrop && inBrowser
  const backdrop = useCallback(
    (props: BottomSheetBackdropProps) => (
      <BottomSheetBackdrop
        {...props}
        appearsOnIndex={0}
        disappearsOnIndex={-1}
        accessibilityRole={isButton ? 'button' : null}
        accessibilityLabel={isButton ? 'Leave the sheet' : null}
        accessibilityHint={null}
        pressBehavior={closeOnBackdrop ? 'close' : 'none'}
        accessible={isButton}
      />
    ),
    [closeOnBackdrop, isButton],
  )

  const corners = { borderTopLeftRadius: radius, borderTopRightRadius: radius }
  const top = header !== 'none' && (
    <SheetHeader
      title={header === 'title' ? label : undefined}
      action={headerAction}
      onClose={onCrossPress ?? close}
      style={[{ backgroundColor }, drag === 'none' && { paddingTop: GRIP_ROOM, ...corners }]}
    />
  )
  const content = (
    <View style={[scroll ? styles.grows : styles.fills, { paddingBottom: insets.bottom }]}>
      <NavigationContext value={navigation}>
        <NavigationRouteContext value={route}>{children}</NavigationRouteContext>
      </NavigationContext>
    </View>
  )
  return (
    <BottomSheetModal
      {...modalProps}
      snapPoints={snapPoints}
      enableDynamicSizing={!height}
      maxDynamicContentSize={room}
      animationConfigs={animation}
      enablePanDownToClose={drag !== 'none'}
      enableHandlePanningGesture={drag !== 'none'}
      enableContentPanningGesture={drag === 'all'}
      stackBehavior="push"
      backdropComponent={backdrop}
      backgroundComponent={Background}
      backgroundStyle={{ backgroundColor, ...corners }}
      handleComponent={drag === 'none' ? null : showsGrip ? Grip : UnseenGrip}
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
    >
      <Dialog aria-label={label} onClose={close}>
        {scroll ? (
          <BottomSheetScrollView
            bounces={false}
            stickyHeaderIndices={top ? [0] : undefined}
            contentContainerStyle={height ? styles.grows : undefined}
          >
            {top}
            {content}
          </BottomSheetScrollView>
        ) : (
          <>
            {top}
            {content}
          </>
        )}
      </Dialog>
    </BottomSheetModal>
  )
}

// The library's default background and handle both have the accessibility role of a slider.
function Background({ style }: BottomSheetBackgroundProps) {
  return <View style={[style, styles.untouchable]} />
}

function Grip() {
  return <View style={styles.grip} />
}

function UnseenGrip() {
  return <View style={[styles.grip, styles.unseen]} />
}

const styles = StyleSheet.create({
  grows: { flexGrow: 1 },
  fills: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  unseen: { opacity: 0 },
  grip: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginVertical: (GRIP_ROOM - 4) / 2,
    borderRadius: 2,
    backgroundColor: theme.colors.GRAY_200,
  },
})
