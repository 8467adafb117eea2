import { memo, useRef } from 'react'
import {
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type GestureResponderEvent,
  type ViewProps,
} from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { TapLabel, TUTORIAL_YELLOW } from '../round/TapLabel'
import { foundPlaces, isSamePlace, type Place, type WordHunt } from './wordRules'

const MARGIN = 20
const PADDING = 12
/** The title bar, the clock, the word list and the help button. */
const HEIGHT_AROUND = 300
const FOUND_COLORS = ['#CF9E8D', '#926850'] as const

type Drag = {
  /** `offset` is the finger's distance from the start cell's top left corner, in cells. */
  onMove: (start: Place, offset: Place) => void
  onRelease: () => void
}

type Props = { hunt: WordHunt; marked?: Place; onTap?: (place: Place) => void; drag?: Drag }

export function LetterBoard({ hunt, marked, onTap, drag }: Props) {
  const { grid, selection } = hunt
  const { width, height } = useWindowDimensions()
  const boardSide = Math.min(width - 2 * MARGIN, height - HEIGHT_AROUND)
  const side = (boardSide - 2 * PADDING) / Math.max(grid.length, grid[0].length)
  const dragHandlers = useDrag(side, drag)
  const found = foundPlaces(hunt)

  return (
    <View style={[styles.board, { width: boardSide, height: boardSide }]}>
      <View {...dragHandlers}>
        {grid.map((letters, row) => (
          // Without touchable cells, a touch's location is relative to the whole grid.
          <View key={row} style={[styles.row, drag && styles.untouchable]}>
            {letters.map((letter, col) => {
              const isHere = (place?: Place) => isSamePlace({ row, col }, place)
              const look = {
                selected: selection.some(isHere),
                partOfWord: found.some(isHere),
                isMarked: isHere(marked),
              }
              return <Cell key={col} letter={letter} row={row} col={col} side={side} onTap={onTap} {...look} />
            })}
          </View>
        ))}
      </View>
    </View>
  )
}

function useDrag(side: number, drag?: Drag): ViewProps {
  const started = useRef({ place: { row: 0, col: 0 }, left: 0, top: 0 })
  if (!drag) return {}

  function begin({ nativeEvent: { locationX, locationY, pageX, pageY } }: GestureResponderEvent) {
    const place = { row: Math.floor(locationY / side), col: Math.floor(locationX / side) }
    started.current = { place, left: pageX - (locationX % side), top: pageY - (locationY % side) }
    drag?.onMove(place, { row: 0, col: 0 })
  }

  function move({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
    const { place, left, top } = started.current
    drag?.onMove(place, { row: (pageY - top) / side, col: (pageX - left) / side })
  }

  return {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: begin,
    onResponderMove: move,
    onResponderRelease: drag.onRelease,
    onResponderTerminate: drag.onRelease,
  }
}

type CellProps = Place & {
  letter: string
  side: number
  selected: boolean
  partOfWord: boolean
  isMarked: boolean
  onTap?: (place: Place) => void
}

const Cell = memo(function Cell({ letter, row, col, side, selected, partOfWord, isMarked, onTap }: CellProps) {
  const isDark = selected || partOfWord
  const cell = {
    'aria-label': `${letter}, row ${row + 1}, column ${col + 1}`,
    style: [styles.cell, { width: side, height: side }, isMarked && styles.raised],
    children: (
      <>
        {partOfWord ? (
          <Gradient colors={FOUND_COLORS} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.tile} />
        ) : (
          <View style={[styles.tile, selected ? styles.selected : styles.plain]} />
        )}
        <CustomText style={[styles.letter, { fontSize: 0.52 * side }, isDark && styles.light]}>{letter}</CustomText>
        {isMarked && <View style={[styles.tile, styles.marked]} />}
        {isMarked && <TapLabel />}
      </>
    ),
  }
  return onTap ? (
    <Pressable role="button" onPress={() => onTap({ row, col })} {...cell} />
  ) : (
    <View accessible {...cell} />
  )
})

const styles = StyleSheet.create({
  board: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: 'white',
    boxShadow: '0 8px 20px rgba(29, 0, 79, 0.35)',
  },
  row: { flexDirection: 'row' },
  untouchable: { pointerEvents: 'none' },
  cell: { alignItems: 'center', justifyContent: 'center' },
  raised: { zIndex: 1 },
  tile: { position: 'absolute', inset: 1.5, borderRadius: 7 },
  plain: { backgroundColor: '#F1EAFC' },
  selected: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  marked: { borderWidth: 2, borderColor: TUTORIAL_YELLOW },
  letter: { fontFamily: theme.FONT_FAMILY_MEDIUM, color: theme.ZUVI_BLACK },
  light: { color: 'white' },
})
