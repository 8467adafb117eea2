import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GameName, type WordPuzzle } from '../../../api/records/games'
import { CustomText } from '../../../components/text/CustomText'
import { haptic } from '../../../native/Haptics'
import { getPuzzleData } from '../../../store/zuviGame/zuviGameOperations'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { RoundLayout } from '../round/RoundLayout'
import { rulesOf } from '../round/rulesOf'
import { useRound, type GameProps } from '../round/useRound'
import { useStableHandler } from '../round/useStableHandler'
import { LetterBoard } from './LetterBoard'
import { OFFLINE_PUZZLE } from './offlinePuzzle'
import {
  afterDrag,
  afterTap,
  checkForWordMatch,
  clearSelection,
  countFound,
  initializeGame,
  tutorialPlace,
  type Place,
} from './wordRules'

const RULES = rulesOf(GameName.WordGrid, 'How to Play Word Hunt', {
  eyes: 'Search for hidden words in the grid.',
  hourglass: 'Find as many words as possible before time runs out.',
})

export function WordGrid({ onWin, onLoss, timeLimit = 45 }: GameProps & { timeLimit?: number }) {
  const [puzzle, setPuzzle] = useState<WordPuzzle>()
  const { clock, ...round } = useRound({ rules: RULES, timeLimit, onWin, onLoss, isReady: !!puzzle, reopenDelay: 100 })

  useEffect(() => {
    void getPuzzleData().then((fetched) => setPuzzle(fetched ?? OFFLINE_PUZZLE))
  }, [])

  return (
    <RoundLayout clock={clock} loadingText={puzzle ? undefined : 'Loading word puzzle...'}>
      {puzzle && <Hunt puzzle={puzzle} {...round} />}
    </RoundLayout>
  )
}

type HuntProps = { puzzle: WordPuzzle; canPlay: boolean; endGame: (isWin: boolean) => void }

function Hunt({ puzzle, canPlay, endGame }: HuntProps) {
  const [hunt, setHunt] = useState(() => initializeGame(puzzle))
  const found = countFound(hunt)

  // The tutorial starts again after each pause.
  if (!canPlay && hunt.tutorialStep === 2) setHunt({ ...clearSelection(hunt), tutorialStep: 1 })

  useEffect(() => {
    if (found > 0) haptic('medium')
    if (found === puzzle.words.length) endGame(true)
  }, [found, puzzle, endGame])

  const handleCellPress = useStableHandler((place: Place) => {
    if (canPlay) setHunt((now) => afterTap(now, place))
  })
  function handleCellMove(start: Place, offset: Place) {
    if (canPlay) setHunt((now) => afterDrag(now, start, offset))
  }
  const handleCellRelease = () => setHunt(canPlay ? checkForWordMatch : clearSelection)

  return (
    <>
      {os === 'android' ? (
        <LetterBoard hunt={hunt} marked={canPlay ? tutorialPlace(hunt) : undefined} onTap={handleCellPress} />
      ) : (
        <LetterBoard hunt={hunt} drag={{ onMove: handleCellMove, onRelease: handleCellRelease }} />
      )}
      <View style={styles.words}>
        {puzzle === OFFLINE_PUZZLE && <CustomText style={styles.offline}>Playing offline mode</CustomText>}
        {hunt.words.map(({ id, word, found }) => (
          <View
            key={id}
            accessible
            role="listitem"
            aria-label={found ? `${word}, found` : word}
            style={[styles.chip, found && styles.foundChip]}
          >
            <CustomText style={[styles.word, found && styles.foundWord]}>{word}</CustomText>
          </View>
        ))}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  words: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 8,
    marginTop: 14,
    paddingHorizontal: 20,
  },
  offline: { ...theme.textStyles.BODY_SM, width: '100%', color: 'white', textAlign: 'center' },
  chip: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'white',
    backgroundColor: 'white',
  },
  foundChip: { backgroundColor: theme.ZUVI_PURPLE, borderColor: 'rgba(255, 255, 255, 0.5)' },
  word: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  foundWord: { color: 'white', textDecorationLine: 'line-through' },
})
