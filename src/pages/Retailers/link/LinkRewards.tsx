import { StyleSheet, View } from 'react-native'
import { BenefitRow } from '../../../components/cards/BenefitRow'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useDoorDashPoints } from '../../../hooks/experiments/useDoordashLinkPointsExperiment'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { linkBonusOf } from '../../../store/linkedAccount/linkBonus'
import { theme } from '../../../theme/theme'
import { weeklyText } from '../../../utils/points'
import { retailerNameOf } from '../../../utils/retailers/retailers'

/** What linking a retailer pays, and what the app reads. */
export function LinkRewards({ retailer }: { retailer: string }) {
  const bonus = useAppSelector((state) => linkBonusOf(state, retailer))
  const weekly = useAmount('retailer_weekly')
  const special = useDoorDashPoints(retailer)
  const syncReward = special === undefined ? weeklyText(weekly) : `${special} pts`

  return (
    <View style={styles.rewards}>
      {bonus > 0 && (
        <BenefitRow icon="💻" text={`Get [${bonus} pts] for linking your ${retailerNameOf(retailer)} receipts`} />
      )}
      <BenefitRow icon="💰" text={`Earn [${syncReward}] for syncing`} />
      <View style={styles.privacy}>
        <Icon name="lock-closed" size={16} color={theme.colors.TEXT_SECONDARY} />
        <CustomText style={styles.note}>
          Zuvi only receives information from your receipts. No other information is stored.
        </CustomText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  rewards: { gap: 12 },
  privacy: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingTop: 4 },
  note: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.colors.TEXT_SECONDARY },
})
