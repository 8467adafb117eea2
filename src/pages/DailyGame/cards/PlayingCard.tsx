import { memo, useEffect, useMemo, useState } from 'react'
import { Animated, Image, Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { PICTURES } from '../../../components/pictures/pictures'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { inBrowser, os } from '../../../utils/platform'
import { useBob } from '../round/useBob'
import { getSuitImage, preloadCardImages } from './cardImages'
import type { GameCard, Rank, Suit } from './deck'

// A failure does no harm: the cards then load their images when they are rendered.
preloadCardImages().catch(() => {})

export const CARD_ASPECT = 1.33
const FLIP_MS = 220
const GLOW = '#FFCC00'
const PLATE_MARGIN = 5

type Props = {
  card: GameCard
  /** The card's width. */
  cardSize?: number
  onPress?: () => void
  disabled?: boolean
  isHighlighted?: boolean
  style?: StyleProp<ViewStyle>
}

/** A card that turns over when `faceUp` changes. A tap is only passed on. */
export function PlayingCard({ card, cardSize = 80, onPress, disabled = false, isHighlighted = false, style }: Props) {
  const { rank, suit, faceUp } = card
  const { back, face } = useFlip(faceUp)
  const translateY = useBob(isHighlighted, 4, 2000)
  const borderRadius = 0.2 * cardSize
  const shadow = isHighlighted ? styles.glow : styles.shadow
  const faceShadow = os === 'android' && !isHighlighted ? styles.androidShadow : shadow
  const label = faceUp ? `${rank} of ${suit}` : 'Face-down card'

  const sides = (
    <Animated.View aria-hidden style={[styles.fill, { transform: [{ translateY }] }]}>
      {isHighlighted && os === 'android' && (
        <View style={[styles.plate, { borderRadius: borderRadius + PLATE_MARGIN }]} />
      )}
      <Animated.View style={[styles.side, { borderRadius }, shadow, back]}>
        <Back size={cardSize} />
      </Animated.View>
      <Animated.View style={[styles.side, { borderRadius }, faceShadow, face]}>
        <Face rank={rank} suit={suit} size={cardSize} />
      </Animated.View>
    </Animated.View>
  )

  const box = [{ width: cardSize, height: CARD_ASPECT * cardSize }, style]
  return onPress ? (
    <Pressable role="button" aria-label={label} disabled={disabled} onPress={onPress} style={box}>
      {sides}
    </Pressable>
  ) : (
    <View accessible role="img" aria-label={label} style={box}>
      {sides}
    </View>
  )
}

/** The styles of both sides. Each is hidden by opacity, because Android ignores `backfaceVisibility` under a shadow. */
function useFlip(faceUp: boolean) {
  const [turn] = useState(() => new Animated.Value(faceUp ? 1 : 0))
  const [hasTurned, setHasTurned] = useState(false)
  const [startedFaceUp] = useState(faceUp)
  if (!hasTurned && faceUp !== startedFaceUp) setHasTurned(true)

  useEffect(() => {
    if (!hasTurned) return
    const flip = Animated.timing(turn, { toValue: faceUp ? 1 : 0, duration: FLIP_MS, useNativeDriver: !inBrowser })
    flip.start()
    return () => flip.stop()
  }, [turn, faceUp, hasTurned])

  return useMemo(() => {
    const side = (opacities: number[], angles: string[]) => ({
      opacity: turn.interpolate({ inputRange: [0, 0.5, 0.501, 1], outputRange: opacities }),
      transform: [{ perspective: 600 }, { rotateY: turn.interpolate({ inputRange: [0, 1], outputRange: angles }) }],
    })
    return { back: side([1, 1, 0, 0], ['0deg', '180deg']), face: side([0, 0, 1, 1], ['-180deg', '0deg']) }
  }, [turn])
}

const Back = memo(function Back({ size }: { size: number }) {
  const borderRadius = 0.2 * size
  const borderWidth = 0.051 * size * (os === 'android' ? 1.2 : 1)
  return (
    <View style={[styles.clip, { borderRadius }]}>
      <Image
        source={PICTURES.CardBack}
        resizeMode={os === 'android' ? 'stretch' : 'cover'}
        fadeDuration={0}
        style={styles.backImage}
      />
      <View style={[StyleSheet.absoluteFill, styles.border, { borderRadius, borderWidth }]} />
    </View>
  )
})

const Face = memo(function Face({ rank, suit, size }: { rank: Rank; suit: Suit; size: number }) {
  const color = suit === 'hearts' || suit === 'diamonds' ? '#E03232' : theme.ZUVI_BLACK
  const suitImage = (side: number, place: StyleProp<object>) => (
    <Image
      source={getSuitImage(suit)}
      resizeMode="contain"
      fadeDuration={0}
      style={[{ position: 'absolute', width: side, height: side }, place]}
    />
  )
  return (
    <View style={[styles.clip, styles.border, { borderRadius: 0.2 * size, borderWidth: 0.051 * size }]}>
      <CustomText style={[styles.rank, { fontSize: 0.4 * size, color }]}>{rank}</CustomText>
      {suitImage(0.35 * size, styles.smallSuit)}
      {suitImage(0.96 * size, os === 'android' ? styles.androidLargeSuit : styles.largeSuit)}
    </View>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  side: { position: 'absolute', inset: 0, backgroundColor: 'white' },
  shadow: { boxShadow: '0 1.8px 0 #B1B1B1' },
  androidShadow: { boxShadow: '0 2px 2px rgba(0, 0, 0, 0.3)' },
  glow: { boxShadow: `0 0 12px 2px ${GLOW}` },
  plate: { position: 'absolute', inset: -PLATE_MARGIN, backgroundColor: GLOW, opacity: 0.7 },
  clip: { flex: 1, overflow: 'hidden' },
  border: { borderColor: 'white' },
  backImage: { width: '100%', height: '100%' },
  rank: { position: 'absolute', top: '2%', left: '5%', fontFamily: theme.FONT_FAMILY_MEDIUM, opacity: 0.8 },
  smallSuit: { top: '11%', right: '6%' },
  largeSuit: { bottom: '-18%', right: '-25%' },
  androidLargeSuit: { bottom: '-15%', right: '-20%' },
})
