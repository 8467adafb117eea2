import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LocationVideoReward } from '../../api/records/stored'
import { MaterialIcon } from '../../components/icons/MaterialIcon'
import { TextField } from '../../components/inputs/TextField'
import { CustomText } from '../../components/text/CustomText'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { Card } from './components/Card'
import { CodePanel } from './components/CodePanel'
import { ColoredButton } from './components/ColoredButton'
import { DeveloperPage } from './components/DeveloperPage'
import { handleAddLocationReward, handleClearAllRewards } from './locationRewardsAdmin'

export function RewardedVideoAdmin() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const rewards = useAppSelector((state) => state.video.locationVideoRewards)
  const [merchantName, setMerchantName] = useState('Test Merchant')
  const add = press(() => dispatch(handleAddLocationReward(merchantName)))
  const clear = press(() => dispatch(handleClearAllRewards()))

  return (
    <DeveloperPage title="Rewarded Video Admin">
      <Card title="Add Location Video Reward">
        <CustomText style={styles.note}>
          Manually insert a location video reward into the store (similar to radar listener)
        </CustomText>
        <CustomText style={styles.strong}>Merchant Name:</CustomText>
        <TextField
          aria-label="Merchant Name"
          placeholder="Enter merchant name..."
          value={merchantName}
          onChangeText={setMerchantName}
        />
        <ColoredButton title="Add Location Reward" icon="add-circle" onPress={add} />
      </Card>

      <Card title={`Current Location Video Rewards (${rewards.length})`}>
        {rewards.map((reward, index) => (
          <RewardRow key={index} {...reward} />
        ))}
        {rewards.length > 0 ? (
          <ColoredButton title="Clear All Rewards" icon="trash" color="#ff4444" onPress={clear} />
        ) : (
          <View style={styles.empty}>
            <MaterialIcon name="location-off" size={40} color={theme.MEDIUM_GREY} />
            <CustomText style={styles.note}>No location video rewards found</CustomText>
          </View>
        )}
      </Card>

      <Card title="Debug Information">
        <CodePanel>{debugText(rewards)}</CodePanel>
      </Card>
    </DeveloperPage>
  )
}

function RewardRow({ merchantName, date, completed }: LocationVideoReward) {
  return (
    <View style={styles.reward}>
      <CustomText style={styles.strong}>{merchantName}</CustomText>
      <CustomText style={styles.note}>{new Date(date).toLocaleString()}</CustomText>
      <CustomText style={[styles.strong, { color: completed ? '#22c55e' : '#f59e0b' }]}>
        {completed ? '✅ Completed' : '⏳ Pending'}
      </CustomText>
    </View>
  )
}

function debugText(rewards: LocationVideoReward[]) {
  const completed = rewards.filter((reward) => reward.completed).length
  return [
    `Total Rewards: ${rewards.length}`,
    `Completed: ${completed}`,
    `Pending: ${rewards.length - completed}`,
    `Today's Date: ${new Date().toLocaleDateString()}`,
  ].join('\n')
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  note: { ...theme.textStyles.BODY_MD, color: theme.MEDIUM_GREY },
  strong: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  empty: { alignItems: 'center', gap: SPACER_2, paddingVertical: SPACER_3 },
  reward: { gap: SPACER_1, paddingLeft: SPACER_3, borderLeftWidth: 4, borderLeftColor: theme.ZUVI_PURPLE },
})
