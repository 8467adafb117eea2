import { memo, useState } from 'react'
import { StyleSheet } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { Touchable } from '../../../components/buttons/Touchable'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { cardStyles } from '../components/cardStyles'
import { lowerCasePts, offerPoints } from '../offerTexts'
import { LockedGameSummary } from './LockedGameSummary'
import { UnlockSheet } from './UnlockSheet'

/** The locked games under their heading. Memoised, because a search or a filter changes nothing in it. */
export const LockedGamesList = memo(function LockedGames() {
  const games = useAppSelector((state) => state.offers.lockedGames)
  if (games.length === 0) return null

  return (
    <Section
      title={`Unlockable Games (${games.length})`}
      subtitle={`Play 1 game to unlock ${games.length} new games`}
      childrenStyle={styles.rows}
    >
      {games.map((game) => (
        <LockedGameItem key={game.id} offer={game} />
      ))}
    </Section>
  )
})

function LockedGameItem({ offer }: { offer: NativeOffer }) {
  // A sheet is costly and the rows can be many, so it exists only while it is open.
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Touchable activeOpacity={0.8} onPress={() => setOpen(true)}>
        <LockedGameSummary offer={offer}>
          {lowerCasePts(offerPoints(offer))}
          {offer.boostDetails?.isBoosted && (
            <>
              {' '}
              <CustomText style={cardStyles.struck}>{lowerCasePts(offer.payout)}</CustomText>
            </>
          )}
        </LockedGameSummary>
      </Touchable>
      {isOpen && <UnlockSheet offer={offer} onClosed={() => setOpen(false)} />}
    </>
  )
}

const styles = StyleSheet.create({ rows: { gap: 12 } })
