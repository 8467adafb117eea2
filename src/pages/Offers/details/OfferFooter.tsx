import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { FormButton } from '../../../components/buttons/FormButton'
import { CustomText } from '../../../components/text/CustomText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { semanticRadius } from '../../../theme/semanticRadius'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { cardStyles } from '../components/cardStyles'
import { offerPoints, pts } from '../offerTexts'
import { isFinished } from './goalRules'

/** The start button, below the conditions for being paid. */
export function OfferFooter({ offer, onStart }: { offer: NativeOffer; onStart: () => void }) {
  const { isGamePageRequirementsExperimentEnabled: hasSleeve } = useGamePageRequirementsExperiment()
  const needsTracking = os === 'ios' && offer.displayDetails.appTrackingRequired
  const showsTrackingNote = needsTracking && !hasSleeve
  const showsBoostNote = offer.boostDetails?.isBoosted && (showsTrackingNote || os === 'android')

  return (
    <>
      {(showsTrackingNote || showsBoostNote) && (
        <View style={[cardStyles.noteBox, styles.notes]}>
          {showsTrackingNote && (
            <CustomText style={cardStyles.note}>
              Make sure you <CustomText style={styles.strong}>allow App Tracking</CustomText> after downloading the app
              to accurately earn points
            </CustomText>
          )}
          {showsBoostNote && (
            <CustomText style={cardStyles.note}>Only eligible for boosted rewards if install is tracked.</CustomText>
          )}
        </View>
      )}
      <View style={hasSleeve && styles.sleeve}>
        {hasSleeve && !offer.inProgress && (
          <CustomText style={[cardStyles.note, styles.sleeveLine]}>
            Must be a <CustomText style={styles.strong}>new user</CustomText>
            {needsTracking && ' & enable tracking'}
          </CustomText>
        )}
        <FormButton
          isPrimary
          title={isFinished(offer) ? `Open ${offer.name}` : `Earn ${pts(offerPoints(offer))}`}
          onPress={onStart}
        />
      </View>
    </>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  notes: { gap: 4, marginBottom: 6 },
  strong: textStyles.BODY_SM_STRONG,
  sleeve: { borderRadius: semanticRadius.RADIUS_LARGE, backgroundColor: colors.BG_BRAND },
  sleeveLine: { paddingVertical: 8 },
})
