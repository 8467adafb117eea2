import { memo, useState } from 'react'
import { Dimensions, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import type { GameCard } from '../cards/deck'
import { CARD_ASPECT, PlayingCard } from '../cards/PlayingCard'
import { TapLabel } from '../round/TapLabel'
import type { SolitairePlay } from './solitairePlay'
import { GRID_SIZE, topOf } from './solitaireRules'

const GAP = 8
const STOCK_CARD: GameCard = { id: 'stock', suit: 'spades', rank: 'A', faceUp: false }

function measureCard() {
  const { width, height } = Dimensions.get('window')
  return Math.floor(Math.min(0.13 * width, 0.055 * height))
}

const slotOf = (size: number) => ({ width: size, height: CARD_ASPECT * size })

type Props = { play: SolitairePlay; onCardPress: (card: GameCard) => void; onStockPress: () => void }

export function SolitaireBoard({ play: { board, guidedCell, deckHint }, onCardPress, onStockPress }: Props) {
  const [size] = useState(measureCard)
  return (
    <View style={styles.board}>
      <View style={styles.piles}>
        <Stock count={board.stock.length} size={size} hasHint={deckHint === 'on'} onPress={onStockPress} />
        <Group aria-label="Waste pile" style={[styles.pile, slotOf(1.2 * size)]}>
          <PlayingCard card={topOf(board)} cardSize={size} />
        </Group>
      </View>
      <Group aria-label="Cards" style={[styles.grid, { width: GRID_SIZE * (size + GAP) }]}>
        {board.grid.map((cell, index) => (
          <Slot key={index} card={cell.card} size={size} isGuided={cell === guidedCell} onPress={onCardPress} />
        ))}
      </Group>
    </View>
  )
}

type SlotProps = { card?: GameCard; size: number; isGuided: boolean; onPress: (card: GameCard) => void }

const Slot = memo(function Slot({ card, size, isGuided, onPress }: SlotProps) {
  return (
    <View style={[styles.slot, slotOf(size), isGuided && styles.raised]}>
      {card && <PlayingCard card={card} cardSize={size} isHighlighted={isGuided} onPress={() => onPress(card)} />}
      {isGuided && <TapLabel />}
    </View>
  )
})

type StockProps = { count: number; size: number; hasHint: boolean; onPress: () => void }

function Stock({ count, size, hasHint, onPress }: StockProps) {
  return (
    <Touchable
      aria-label={count > 0 ? `Draw a card, ${count} left` : 'Refill the deck'}
      activeOpacity={0.7}
      hitSlop={12}
      onPress={onPress}
      style={[styles.pile, slotOf(1.2 * size), count === 0 && styles.emptyStock]}
    >
      {count === 0 ? (
        <Icon name="refresh" size={0.6 * size} color={theme.BORDER_COLOR_GREY} />
      ) : (
        <View aria-hidden>
          <PlayingCard card={STOCK_CARD} cardSize={size} isHighlighted={hasHint} />
          <View style={styles.count}>
            <CustomText style={styles.countText}>{count}</CustomText>
          </View>
        </View>
      )}
      {hasHint && <TapLabel />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  board: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' },
  piles: {
    flexDirection: 'row',
    gap: 24,
    paddingHorizontal: 24,
    paddingVertical: 8,
    borderRadius: 22,
    backgroundColor: 'rgba(0, 0, 0, 0.16)',
  },
  pile: { alignItems: 'center', justifyContent: 'center' },
  emptyStock: { borderWidth: 2, borderStyle: 'dashed', borderColor: theme.BORDER_COLOR_GREY, borderRadius: 12 },
  count: {
    position: 'absolute',
    top: -6,
    right: -10,
    width: 22,
    height: 22,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.ZUVI_DARK_PURPLE,
  },
  countText: { ...theme.textStyles.BODY_SM_STRONG, color: 'white' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  slot: { margin: GAP / 2 },
  raised: { zIndex: 1 },
})
