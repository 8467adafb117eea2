import { memo, useState } from 'react'
import { Dimensions, StyleSheet } from 'react-native'
import { Group } from '../../../components/layout/Group'
import { CARD_ASPECT, PlayingCard } from '../cards/PlayingCard'
import type { MemoryCard } from './memoryRules'

const COLUMNS = 4
const GAP = 12
/** The title bar, the clock, the help button and the phone's edges. */
const HEIGHT_AROUND = 230

function measureCard() {
  const { width, height } = Dimensions.get('window')
  return Math.floor(Math.min(width / COLUMNS - 20, ((height - HEIGHT_AROUND) / COLUMNS - GAP) / CARD_ASPECT))
}

type OnPress = (cardId: number) => void

export function CardGrid({ cards, handleCardPress }: { cards: MemoryCard[]; handleCardPress: OnPress }) {
  const [size] = useState(measureCard)
  return (
    <Group aria-label="Cards" style={[styles.grid, { width: COLUMNS * (size + GAP) }]}>
      {cards.map((card) => (
        <Card key={card.id} card={card} size={size} onPress={handleCardPress} />
      ))}
    </Group>
  )
}

const Card = memo(function Card({ card, size, onPress }: { card: MemoryCard; size: number; onPress: OnPress }) {
  const { id, suit, value, isFlipped } = card
  return (
    <PlayingCard
      card={{ id: String(id), suit, rank: value, faceUp: isFlipped }}
      cardSize={size}
      disabled={isFlipped}
      onPress={() => onPress(id)}
      style={styles.card}
    />
  )
})

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  card: { margin: GAP / 2 },
})
