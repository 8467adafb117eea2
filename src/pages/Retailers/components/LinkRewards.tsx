import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useDoordashLinkPointsExperiment } from '../../../hooks/experiments/useDoordashLinkPointsExperiment'
import { useAppSelector } from '../../../store/hooks'
import { eitherPartnerHas, linkRewardOf } from '../../../store/linkedAccount/servingPartner'
import { theme } from '../../../theme/theme'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { RewardRow } from './RewardRow'

/** What linking a retailer pays, and what the app reads. */
export function LinkRewards({ retailer }: { retailer: string }) {
  const bonus = useAppSelector((state) =>
    eitherPartnerHas(state, retailer, 'hasEverLinked') ? 0 : linkRewardOf(state, retailer),
  )
  const weekly = useAppSelector((state) => state.pointsSystem.pointsSystemMap.retailer_weekly)
  const doordash = useDoordashLinkPointsExperiment()
  const paysMore = retailer === 'door_dash' && doordash.cohort === 'ALWAYS_MORE'

  return (
    <View style={styles.rewards}>
      {bonus > 0 && (
        <View style={styles.box}>
          <RewardRow emoji="💻">
            <CustomText>
              Get <PurpleText>{bonus} pts</PurpleText> for linking your {retailerNameOf(retailer)} receipts
            </CustomText>
          </RewardRow>
        </View>
      )}
      <View style={styles.box}>
        <RewardRow emoji="💰">
          <CustomText>
            Earn <PurpleText>{paysMore ? `${doordash.pointValue} pts` : `${weekly} pts/week`}</PurpleText> for syncing
          </CustomText>
        </RewardRow>
      </View>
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
  box: { padding: 16, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: theme.colors.BG_ELEVATED },
  privacy: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingTop: 4 },
  note: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.colors.TEXT_SECONDARY },
})
