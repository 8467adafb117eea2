import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'
import { theme } from '../../../theme/theme'
import { actionLabel, looksLikeError } from '../deckRules'
import type { StackedClaim } from '../stackedClaim'
import { deckStyles } from './deckStyles'

type Props = {
  claim: StackedClaim
  isBlocked: boolean
  isUnseen: boolean
  onSkip: () => void
  onAction: () => void
}

export function DeckButtons({ claim, isBlocked, isUnseen, onSkip, onAction }: Props) {
  const { isBlack, isReVerify } = useErrorCardDesignExperiment()
  const isRed = looksLikeError(claim) && !isBlack
  return (
    <View style={[styles.row, isUnseen && styles.untouchable]}>
      <Touchable activeOpacity={0.6} onPress={onSkip} style={[deckStyles.button, styles.skip]}>
        <CustomText style={[deckStyles.buttonText, styles.skipText]}>Skip</CustomText>
      </Touchable>
      <Touchable
        activeOpacity={0.8}
        disabled={isBlocked}
        onPress={onAction}
        style={[deckStyles.button, styles.action, isRed && styles.red, isBlocked && styles.blocked]}
      >
        <CustomText style={deckStyles.buttonText}>{actionLabel(claim, isReVerify)}</CustomText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  untouchable: { pointerEvents: 'none' },
  skip: { flex: 1, backgroundColor: theme.colors.BG_SURFACE },
  skipText: { color: theme.colors.TEXT_PRIMARY },
  action: { flex: 4 },
  red: { backgroundColor: theme.colors.BG_DANGER },
  blocked: { opacity: 0.5 },
})
