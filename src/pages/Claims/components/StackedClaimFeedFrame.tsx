import { useContext } from 'react'
import { StyleSheet } from 'react-native'
import { IconButton } from '../../../components/buttons/IconButton'
import { LoadView } from '../../../components/feedback/LoadView'
import { Group } from '../../../components/layout/Group'
import { Section } from '../../../components/layout/Section'
import { useAnnouncement } from '../../../hooks/useAnnouncement'
import { theme } from '../../../theme/theme'
import { ClaimsLoadContext } from '../shared/ClaimsLoadContext'
import type { StackedClaim } from '../stackedClaim'
import { useDeck } from '../useDeck'
import { CardStack } from './CardStack'
import { DeckButtons } from './DeckButtons'
import { deckStyles } from './deckStyles'
import { EmptyDeck } from './EmptyDeck'

type Props = { claims: StackedClaim[]; onCashoutInfoClick: () => void }

/** The deck. Its panel has a fixed height, so that the buttons never move. */
export function StackedClaimFeedFrame({ claims, onCashoutInfoClick }: Props) {
  const { visible, leaving, isBusy, isUnseen, skip, takeAction, isBlocked } = useDeck(claims)
  const top = visible.at(0)
  const { title, points, description } = top?.displayData ?? {}
  // Also when a refused claim comes back: the next press is for that one.
  useAnnouncement((leaving || isUnseen) && top && `Next: ${title}, ${points ? `${points} PTS` : description}`)

  return (
    <Section
      title={top ? `Claims (${visible.length})` : 'Claims'}
      headerRight={
        <IconButton
          name="information-circle-outline"
          label="How PTS work"
          size={20}
          color={theme.colors.ICON_SECONDARY}
          onPress={onCashoutInfoClick}
          style={styles.info}
        />
      }
    >
      <Group role="region" aria-label="Claims" aria-busy={isBusy} style={[deckStyles.table, styles.panel]}>
        <CardStack claims={visible} leaving={leaving} />
        {top ? (
          <DeckButtons claim={top} {...{ isBlocked, isUnseen }} onSkip={skip} onAction={takeAction} />
        ) : (
          <EmptyDeck isLastLeaving={!!leaving} />
        )}
      </Group>
      {top && <MissingClaims />}
    </Section>
  )
}

/** Cards that the app makes itself can fill the deck while the server's claims are missing. */
function MissingClaims() {
  const load = useContext(ClaimsLoadContext)
  return load && !load.hasLoaded && <LoadView load={load} what="your other claims" hasContent />
}

const styles = StyleSheet.create({
  // The touch area is larger than the icon's layout box.
  info: { marginVertical: -12, marginHorizontal: -14 },
  panel: { borderRadius: 24, backgroundColor: theme.colors.BG_BRAND, overflow: 'hidden' },
})
