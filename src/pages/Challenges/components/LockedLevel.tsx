import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { FormButton } from '../../../components/buttons/FormButton'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useOnePress } from '../../../hooks/useOnePress'
import { activateFirstChecklist } from '../../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { useAppDispatch } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { showFlash } from '../../../utils/flash'
import { useDataLinkChecklist } from '../shared/useDataLinkChecklist'
import { LevelCard } from './LevelCard'
import { HiddenTask } from './TaskRow'

const BONUS = 100
const UNCONFIRMED = "We couldn't confirm that Level 1 is unlocked. Please check again in a moment."

export function LockedLevel() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const press = useOnePress()
  const isUnlocking = useDataLinkChecklist('activateFirstChecklistRequestStatus') === 'IN_PROGRESS'

  async function activateChecklist() {
    const outcome = await dispatch(activateFirstChecklist())
    if (activateFirstChecklist.fulfilled.match(outcome)) {
      analytics.trackWithProperties('[DataLinkChecklist] Activate Checklist Clicked', { checklist: outcome.payload })
    } else if (outcome.payload && outcome.payload.pointsAwarded > 0) {
      navigation.navigate('DataLinkChecklistSuccessPage', {
        isNotEligible: true,
        notEligiblePointsAmount: outcome.payload.pointsAwarded,
        tasksToDisplayForNonEligibility: outcome.payload.taskToDisplayInSuccessModal,
      })
    } else if (outcome.payload?.errorMsg === 'unknown') {
      showFlash({ message: UNCONFIRMED, type: 'danger' })
    }
  }

  const details = (
    <CustomText numberOfLines={1} style={styles.details}>
      Complete to earn <PurpleText>{BONUS} bonus pts</PurpleText>
    </CustomText>
  )
  return (
    <LevelCard level={1} bonus={BONUS} details={details}>
      <View style={styles.rows}>
        <HiddenTask />
        <HiddenTask />
        <GradientFader height={40} gradientEnd={{ x: 0.5, y: 1 }} />
      </View>
      <FormButton isPrimary title="Unlock Level 1" loading={isUnlocking} onPress={press(activateChecklist)} />
    </LevelCard>
  )
}

const styles = StyleSheet.create({
  details: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  rows: { gap: semanticSpacing.SPACER_2, marginBottom: -semanticSpacing.SPACER_4 },
})
