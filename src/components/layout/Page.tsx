import { useState, type ReactNode, type Ref } from 'react'
import {
  Animated,
  ScrollView,
  StyleSheet,
  View,
  type ScrollViewProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { os } from '../../utils/platform'
import { Gradient } from '../gradients/Gradient'
import { KeyboardAvoider } from '../inputs/Keyboard'
import { ConfettiBackground } from '../pictures/ConfettiBackground'
import { ScrollEdge } from './ScrollEdge'

type Props = {
  children?: ReactNode
  /** Stays at the top, from edge to edge: a `TitleBar`, a `ProgressBar`. */
  header?: ReactNode
  /** Stays at the bottom, above the keyboard: the page's buttons. */
  footer?: ReactNode
  /** Long small print: rendered above the footer where there is room, and scrolls with the content. */
  smallPrint?: ReactNode
  /** "clear" is transparent, for a page that renders its own background. */
  background?: 'surface' | 'white' | 'gradient' | 'confetti' | 'clear'
  /** A custom background, rendered edge to edge behind everything. */
  backdrop?: ReactNode
  /** Rendered behind the content. It scrolls with it, and may reach over the header. */
  behindContent?: ReactNode
  /** Fades out the content towards the bottom while more follows: the fade's height, with the footer's included. */
  fade?: number
  /** Off for a page that brings its own list. */
  scroll?: boolean
  /** For a page that a `WebFrame` fills from edge to edge. */
  holdsWebFrame?: boolean
  /** Pull to refresh: a `Refresh`. */
  refreshControl?: ScrollViewProps['refreshControl']
  /** To scroll to something that opens out of sight. */
  scrollRef?: Ref<ScrollView>
  /** The edges of the phone to keep clear of. Leave out "top" under a navigator's header, "bottom" above the tabs. */
  edges?: readonly ('top' | 'bottom')[]
  /** Merged over the content's default style, which fills the page with a padding of 20. */
  contentStyle?: StyleProp<ViewStyle>
}

/** Above a tall footer. */
const LEAST_FADE = 40

/** The frame of a page. Its content scrolls where a small phone has no room for it. */
export function Page({
  children,
  header,
  footer,
  smallPrint,
  background = 'surface',
  backdrop,
  behindContent,
  fade = 0,
  holdsWebFrame = false,
  scroll = !holdsWebFrame,
  refreshControl,
  scrollRef,
  edges = ['top', 'bottom'],
  contentStyle,
}: Props) {
  const insets = useSafeAreaInsets()
  const [offset] = useState(() => new Animated.Value(0))
  const [footerHeight, setFooterHeight] = useState(0)
  const paddingTop = edges.includes('top') ? insets.top : 0
  const paddingBottom = edges.includes('bottom') ? insets.bottom : 0
  // Without buttons below it, the content scrolls down to the edge of the screen.
  const scrollsToEdge = scroll && !footer
  return (
    <View style={[styles.page, background === 'white' && styles.white, background === 'clear' && styles.clear]}>
      {background === 'confetti' && <ConfettiBackground />}
      {background === 'gradient' && (
        <Gradient
          colors={theme.FULL_PAGE_GRADIENT}
          angle={theme.FULL_PAGE_GRADIENT_ANGLE}
          angleCenter={theme.FULL_PAGE_GRADIENT_ANGLE_CENTER}
          style={StyleSheet.absoluteFill}
        />
      )}
      {backdrop}
      <View style={[styles.fill, { paddingTop, paddingBottom: scrollsToEdge ? 0 : paddingBottom }]}>
        {header}
        {/* An iPhone's web view makes room for the keyboard by itself, so its height would be taken off twice. */}
        <KeyboardAvoider enabled={!(holdsWebFrame && os === 'ios')} style={styles.fill}>
          {!!behindContent && (
            <Animated.View style={[styles.behind, { transform: [{ translateY: Animated.multiply(offset, -1) }] }]}>
              {behindContent}
            </Animated.View>
          )}
          {scroll ? (
            <ScrollEdge
              fade={fade && Math.max(fade - footerHeight, LEAST_FADE)}
              color={background === 'white' ? '#FFFFFF' : undefined}
            >
              <ScrollView
                ref={scrollRef}
                onScroll={({ nativeEvent }) => offset.setValue(nativeEvent.contentOffset.y)}
                keyboardShouldPersistTaps="handled"
                refreshControl={refreshControl}
                alwaysBounceVertical={!!refreshControl}
                showsVerticalScrollIndicator={false}
                contentContainerStyle={[styles.grows, scrollsToEdge && { paddingBottom }]}
              >
                <View style={[styles.content, contentStyle]}>{children}</View>
                {!!smallPrint && <View style={styles.smallPrint}>{smallPrint}</View>}
              </ScrollView>
            </ScrollEdge>
          ) : (
            <View style={[styles.fill, !holdsWebFrame && styles.content, contentStyle]}>{children}</View>
          )}
          {!!footer && (
            <View
              style={styles.footer}
              onLayout={fade ? ({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height) : undefined}
            >
              {footer}
            </View>
          )}
        </KeyboardAvoider>
      </View>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  white: { backgroundColor: 'white' },
  clear: { backgroundColor: 'transparent' },
  fill: { flex: 1 },
  behind: { position: 'absolute', top: 0, left: 0, right: 0 },
  grows: { flexGrow: 1 },
  smallPrint: { marginTop: -SPACER_3, paddingHorizontal: SPACER_5 },
  content: { flexGrow: 1, padding: SPACER_5 },
  footer: { paddingHorizontal: SPACER_5, paddingTop: SPACER_2, paddingBottom: SPACER_5, gap: SPACER_1 },
})
