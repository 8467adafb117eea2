import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { DataLinkLevel } from '../../../api/records/checklist'
import { FormButton } from '../../../components/buttons/FormButton'
import { CardGradient } from '../../../components/cards/CardGradient'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { wasSkipped } from '../../../store/createAppAsyncThunk'
import { claimBonusForChecklist } from '../../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { useAppDispatch } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { showFlash } from '../../../utils/flash'
import { isNewVersionWithoutSavingsSurvey } from '../checklistRules'

const UNCONFIRMED = "We couldn't confirm your bonus. If it went through, your balance will show it."

export function CompletedLevel({ level, bonus }: { level: DataLinkLevel; bonus: number }) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const press = useOnePress()
  const [isClaiming, setIsClaiming] = useState(false)

  async function claimPoints() {
    setIsClaiming(true)
    try {
      const version = { isNewVersionWithoutSavingsSurvey: isNewVersionWithoutSavingsSurvey(level) }
      const levels = await dispatch(claimBonusForChecklist(version)).unwrap()
      analytics.trackWithProperties('[DataLinkChecklist] Claim Bonus Clicked', levels)
      navigation.navigate('DataLinkChecklistSuccessPage', levels)
    } catch (failure) {
      if (!wasSkipped(failure)) showFlash({ message: UNCONFIRMED, type: 'danger' })
    } finally {
      setIsClaiming(false)
    }
  }

  return (
    <CardGradient style={styles.card}>
      <Scene main="trophy" companions={['coin', 'star', 'sparkles']} width={160} />
      <CustomText style={styles.title}>You completed Level {level.level}!</CustomText>
      <FormButton isPrimary title={`Claim ${bonus} pts`} loading={isClaiming} onPress={press(claimPoints)} />
    </CardGradient>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  card: { gap: SPACER_3, padding: SPACER_4, borderRadius: theme.BUTTON_BORDER_RADIUS },
  title: { ...theme.textStyles.HEADING_SM, color: theme.ZUVI_BLACK, textAlign: 'center' },
})
