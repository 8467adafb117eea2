import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { FormButton } from '../../../components/buttons/FormButton'
import { CustomText } from '../../../components/text/CustomText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { semanticRadius } from '../../../theme/semanticRadius'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { offerPoints, pts } from '../offerTexts'

/** The start button, below the conditions for being paid. */
export function OfferFooter({ offer, onStart }: { offer: NativeOffer; onStart: () => void }) {
  const { isGamePageRequirementsExperimentEnabled: hasSleeve } = useGamePageRequirementsExperiment()
  const needsTracking = os === 'ios' && offer.displayDetails.appTrackingRequired
  const showsTrackingNote = needsTracking && !hasSleeve
  const showsBoostNote = offer.boostDetails?.isBoosted && (showsTrackingNote || os === 'android')

  return (
    <>
      {(showsTrackingNote || showsBoostNote) && (
        <View style={styles.notes}>
          {showsTrackingNote && (
            <CustomText style={styles.note}>
              Make sure you <CustomText style={styles.strong}>allow App Tracking</CustomText> after downloading the app
              to accurately earn points
            </CustomText>
          )}
          {showsBoostNote && (
            <CustomText style={styles.note}>Only eligible for boosted rewards if install is tracked.</CustomText>
          )}
        </View>
      )}
      <View style={hasSleeve && styles.sleeve}>
        {hasSleeve && !offer.inProgress && (
          <CustomText style={[styles.note, styles.sleeveLine]}>
            Must be a <CustomText style={styles.strong}>new user</CustomText>
            {needsTracking && ' & enable tracking'}
          </CustomText>
        )}
        <FormButton isPrimary title={`Earn ${pts(offerPoints(offer))}`} onPress={onStart} />
      </View>
    </>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  notes: {
    gap: 4,
    marginBottom: 6,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.BORDER_SURFACE,
    backgroundColor: colors.PURPLE_100,
  },
  note: { ...textStyles.BODY_SM, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  strong: textStyles.BODY_SM_STRONG,
  sleeve: { borderRadius: semanticRadius.RADIUS_LARGE, backgroundColor: colors.BG_BRAND },
  sleeveLine: { paddingVertical: 8 },
})
