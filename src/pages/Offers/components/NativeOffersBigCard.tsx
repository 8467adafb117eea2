import { StyleSheet } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { CustomText } from '../../../components/text/CustomText'
import { useBoostedOfferCtaEmojiExperiment } from '../../../hooks/experiments/useBoostedOfferCtaEmojiExperiment'
import { theme } from '../../../theme/theme'
import type { Moment } from '../../../utils/dates'
import { cardTags, offerPoints, oneDecimal, pts } from '../offerTexts'
import { BigCard } from './BigCard'
import { cardStyles } from './cardStyles'
import { LiveCountdownBadge } from './LiveCountdownBadge'
import { Pill } from './Pill'

type Props = { offer: NativeOffer; endDate?: Moment; onPress: () => void }

/** The large card of the featured or boosted game. With `endDate` it shows a countdown. */
export function NativeOffersBigCard({ offer, endDate, onPress }: Props) {
  const { isBoostedOfferCtaEmojiExperimentEnabled: hidesEmoji } = useBoostedOfferCtaEmojiExperiment()
  const { imageUrl, backgroundImageUrl, ctaText = 'Play' } = offer.displayDetails
  const { isBoosted, boostMultiplier } = offer.boostDetails ?? {}
  const boost = isBoosted && !!boostMultiplier && <Pill text={`🔥🔥🔥 ${oneDecimal(boostMultiplier)}x boost`} />
  const countdown = !!endDate && <LiveCountdownBadge endDate={endDate} />

  return (
    <BigCard
      name={offer.name}
      logo={getImageUrlForDevice(imageUrl)}
      banner={backgroundImageUrl?.image && getImageUrlForDevice(backgroundImageUrl)}
      badges={
        (countdown || boost) && (
          <>
            {countdown}
            {boost}
          </>
        )
      }
      tags={cardTags(offer)}
      points={
        <>
          <CustomText style={cardStyles.points}>{pts(offerPoints(offer))}</CustomText>
          {isBoosted && <CustomText style={[styles.usualPoints, cardStyles.struck]}>{pts(offer.payout)}</CustomText>}
        </>
      }
      buttonText={isBoosted ? `Play Boosted${hidesEmoji ? '' : ' 🔥'}` : ctaText}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({ usualPoints: theme.textStyles.BODY_MD_STRONG })
