import { Animated, StyleSheet, View } from 'react-native'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import type { StackedClaim } from '../stackedClaim'
import { CARD_MOVE_MS, type Leaving } from '../useDeck'
import { CARD_HEIGHT, CARD_PEEK, STACK_HEIGHT } from './deckStyles'
import { StackedClaimItem } from './StackedClaimItem'
import { useAnimatedTo } from './useAnimatedTo'

const SHOWN_CARDS = 3
const SKIP_DISTANCE = 500

// A card's positions: above the panel, the three visible ones, and hidden behind them.
const ABOVE = -1
const BENEATH = SHOWN_CARDS
const PLACES = [ABOVE, 0, 1, 2, BENEATH]
const OFFSETS = [-96, 0, CARD_PEEK, 2 * CARD_PEEK, 2 * CARD_PEEK]
const WIDTHS = [1.05, 1, 0.95, 0.9, 0.9]
const OVERLAY_OPACITIES = [0, 0, 0.7, 0.7, 0.7]
const OPACITIES = os === 'ios' ? [1, 1, 0.6, 0.4, 0] : [1, 1, 0.65, 0.45, 0]

/** Renders only the visible cards. Each animates to its position when the order changes. */
export function CardStack({ claims, leaving }: { claims: StackedClaim[]; leaving?: Leaving }) {
  const hasShadow = claims.length > 1
  // One keyed list, so that a card keeps its view while it animates out and when it comes back.
  const cards: CardProps[] = [
    ...(leaving ? [{ ...leaving, place: 0 }] : []),
    ...claims.slice(0, SHOWN_CARDS).map((claim, place) => ({ claim, place, hasShadow })),
  ]
  return (
    <View style={styles.stack}>
      {cards.map((card) => (
        <Card key={card.claim.id} {...card} />
      ))}
    </View>
  )
}

type CardProps = { claim: StackedClaim; place: number; way?: Leaving['way']; hasShadow?: boolean }

function Card({ claim, place, way, hasShadow }: CardProps) {
  const duration = CARD_MOVE_MS
  const position = useAnimatedTo({
    from: place === 0 ? ABOVE : BENEATH,
    to: way === 'claimed' ? ABOVE : place,
    duration,
  })
  const translateX = useAnimatedTo({ from: 0, to: way === 'skipped' ? -SKIP_DISTANCE : 0, duration })
  const byPlace = (outputRange: number[]) => position.interpolate({ inputRange: PLACES, outputRange })
  const isTop = place === 0 && !way

  return (
    <Animated.View
      role="group"
      aria-label={claim.displayData.title}
      aria-hidden={!isTop}
      importantForAccessibility="no"
      needsOffscreenAlphaCompositing
      renderToHardwareTextureAndroid
      style={[
        styles.card,
        isTop ? hasShadow && styles.shadow : styles.untouchable,
        {
          zIndex: SHOWN_CARDS - (way ? ABOVE : place),
          opacity: byPlace(OPACITIES),
          transform: [{ translateX }, { translateY: byPlace(OFFSETS) }, { scaleX: byPlace(WIDTHS) }],
        },
      ]}
    >
      <StackedClaimItem claim={claim} />
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.veil, styles.untouchable, { opacity: byPlace(OVERLAY_OPACITIES) }]}
      />
    </Animated.View>
  )
}

const borderRadius = theme.CONTAINER_BORDER_RADIUS

const styles = StyleSheet.create({
  stack: { height: STACK_HEIGHT, zIndex: 1, pointerEvents: 'box-none' },
  card: { position: 'absolute', left: 0, right: 0, height: CARD_HEIGHT, borderRadius },
  shadow: { boxShadow: '0 2px 6px rgba(66, 20, 160, 0.1)' },
  veil: { borderRadius, backgroundColor: theme.colors.BG_ELEVATED },
  untouchable: { pointerEvents: 'none' },
})
