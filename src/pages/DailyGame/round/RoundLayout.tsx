import { useSyncExternalStore, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useAnnouncement } from '../../../hooks/useAnnouncement'
import { theme } from '../../../theme/theme'
import type { GameClock } from './gameClock'
import { GameHeader } from './GameHeader'
import { useGameRules } from './GameRulesSheet'

type Props = {
  clock: GameClock
  /** Shown in place of the board. */
  loadingText?: string
  message?: string
  messageAt?: 'top' | 'bottom'
  children: ReactNode
}

/** The clock, the board and the help button of a game. */
export function RoundLayout({ clock, loadingText, message, messageAt = 'bottom', children }: Props) {
  useAnnouncement(message)
  return (
    <View style={styles.round}>
      <LiveHeader clock={clock} />
      <View style={styles.board}>
        {loadingText ? <CustomText style={styles.loading}>{loadingText}</CustomText> : children}
      </View>
      <HelpButton />
      {!!message && (
        <View role="alert" style={[styles.bubble, styles[messageAt]]}>
          <CustomText style={styles.message}>{message}</CustomText>
        </View>
      )}
    </View>
  )
}

function LiveHeader({ clock }: { clock: GameClock }) {
  return <GameHeader timer={useSyncExternalStore(clock.subscribe, clock.secondsLeft)} />
}

function HelpButton() {
  const { openPause } = useGameRules()
  return (
    <Touchable onPress={openPause} style={styles.help}>
      <Icon name="information-circle-outline" size={20} color="white" />
      <CustomText style={styles.helpText}>How to play</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  round: { flex: 1, alignItems: 'center', userSelect: 'none' },
  board: { flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  loading: { ...theme.textStyles.BODY_LG_STRONG, color: 'white' },
  help: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 16 },
  helpText: { ...theme.textStyles.BODY_MD_STRONG, color: 'white' },
  bubble: {
    position: 'absolute',
    maxWidth: '94%',
    paddingHorizontal: 14,
    borderRadius: 22,
    backgroundColor: 'white',
    boxShadow: '0 4px 12px rgba(29, 0, 79, 0.35)',
    pointerEvents: 'none',
  },
  // Between the clock and the board's first cards, which it does not cover.
  top: { top: 46, paddingVertical: 4 },
  // Over the help button.
  bottom: { bottom: 4, paddingVertical: 12 },
  message: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_DANGER, textAlign: 'center' },
})
