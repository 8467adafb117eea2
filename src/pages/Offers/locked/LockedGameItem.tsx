import { memo, useState } from 'react'
import type { NativeOffer } from '../../../api/records/offers'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { cardStyles } from '../components/cardStyles'
import { lowerCasePts, offerPoints } from '../offerTexts'
import { LockedGameBottomSheet } from './LockedGameBottomSheet'
import { LockedGameSummary } from './LockedGameSummary'

/** A locked game's row. Memoised, because a long list renders again while it scrolls. */
export const LockedGameItem = memo(function Row({ offer }: { offer: NativeOffer }) {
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
      {isOpen && <LockedGameBottomSheet offer={offer} onClosed={() => setOpen(false)} />}
    </>
  )
})
