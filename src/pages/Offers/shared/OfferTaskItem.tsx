import { StyleSheet, View } from 'react-native'
import type { BoostDetails, NativeOffer } from '../../../api/records/offers'
import { Touchable } from '../../../components/buttons/Touchable'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { useBoostedOfferCtaEmojiExperiment } from '../../../hooks/experiments/useBoostedOfferCtaEmojiExperiment'
import { theme } from '../../../theme/theme'
import { BOOST_TINT, BoostHeader } from '../components/BoostHeader'
import { cardStyles } from '../components/cardStyles'
import { RowCard } from '../components/RowCard'
import { goalPoints, offerPoints, oneDecimal, pts, rowBoostTimeLeft, shortGoalName, offerFigure } from '../offerTexts'

type OfferPressHandler = (
  offerId: number,
  offerName: string,
  index: number,
  provider: string,
  boostDetails: BoostDetails | undefined,
) => void

type Props = {
  offer: NativeOffer
  /** From 0. */
  index: number
  onPressBoost: OfferPressHandler
  /** Leads with the second goal and its points, except under `myGames`. */
  goalOrientedOffers?: boolean
  myGames?: boolean
  /** Adds a margin above and below. */
  selfSpacing?: boolean
}

/** One offer as a row. A boosted one sits in a sleeve that names the boost. */
export function OfferTaskItem({ offer, index, onPressBoost, goalOrientedOffers, myGames, selfSpacing }: Props) {
  const { isBoostedOfferCtaEmojiExperimentEnabled: hidesEmoji } = useBoostedOfferCtaEmojiExperiment()
  const { id, name, type, provider, boostDetails, displayDetails } = offer
  const { isBoosted, boostMultiplier, boostEndsAt } = boostDetails ?? {}
  const isGoalOriented = goalOrientedOffers && !myGames
  const goal = isGoalOriented ? offer.goals[1] : undefined
  const icon = getImageUrlForDevice(displayDetails.imageUrl)
  const usualButtonText = displayDetails.ctaText ?? (type === 'game' ? 'Play' : 'Start')

  const details = isGoalOriented ? (
    <>
      <RemoteImage uri={icon} width={17} height={17} radius={4} />
      <CustomText numberOfLines={1} style={styles.gameName}>
        {name}
      </CustomText>
    </>
  ) : (
    <View style={styles.amounts}>
      <CustomText style={styles.points}>{pts(offerPoints(offer))}</CustomText>
      {isBoosted && <CustomText style={[styles.points, cardStyles.struck]}>{pts(offer.payout)}</CustomText>}
    </View>
  )

  return (
    <Touchable
      activeOpacity={0.8}
      onPress={() => onPressBoost(id, name, index, provider, boostDetails)}
      style={[isBoosted && styles.sleeve, selfSpacing && styles.spaced]}
    >
      {isBoosted && (
        <View style={styles.sleeveHeader}>
          <BoostHeader
            title={boostMultiplier ? `🔥 ${oneDecimal(boostMultiplier)}x Boost` : '🔥 Boost'}
            timeLeft={() => rowBoostTimeLeft(boostEndsAt)}
          />
        </View>
      )}
      <RowCard
        leading={
          goal ? <GoalPoints points={goalPoints(goal)} /> : <RemoteImage uri={icon} width={43} height={43} radius={8} />
        }
        title={goal ? shortGoalName(goal.displayName) : name}
        details={details}
        buttonText={isBoosted && type === 'game' ? `Play${hidesEmoji ? '' : ' 🔥'}` : usualButtonText}
        style={isBoosted && styles.inSleeve}
      />
    </Touchable>
  )
}

function GoalPoints({ points }: { points: number }) {
  const figure = offerFigure(points)
  return (
    <View style={styles.goalPoints}>
      <CustomText style={[styles.points, { fontSize: figure.length > 2 ? 22 : 28 }]}>{figure}</CustomText>
      <CustomText style={[styles.points, styles.unit]}>PTS</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  spaced: { marginVertical: 6 },
  sleeve: { borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: BOOST_TINT, overflow: 'hidden' },
  sleeveHeader: { paddingTop: 12, paddingBottom: 8, paddingHorizontal: 10 },
  inSleeve: { borderColor: BOOST_TINT },
  amounts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  points: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 11, color: theme.ZUVI_PURPLE },
  gameName: { ...theme.textStyles.BODY_SM, flexShrink: 1, color: theme.MEDIUM_GREY },
  goalPoints: { width: 47, marginLeft: -2, alignItems: 'center' },
  unit: { fontSize: 12 },
})
