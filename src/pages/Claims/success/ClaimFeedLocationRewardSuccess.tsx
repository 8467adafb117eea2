import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Picture } from '../../../components/pictures/Picture'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { claimedFrom } from './claimedOfferRules'
import { CardHeadingText, CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { withClaimedTask } from './withClaimedTask'

/** After a purchase in a store, for somebody who could earn for the visit too. */
export const ClaimFeedLocationRewardSuccess = withClaimedTask(function LocationRewardSuccess({ task }) {
  const stack = useStack()
  const press = useOnePress()
  const activate = () => stack.replace('LocationRewards', { screen: 'LocationRewardsStart' })

  return (
    <ClaimSuccessFrame picture="receipt" sentence={['You just claimed ', task.amount, claimedFrom(task)]}>
      <View style={styles.tile}>
        <Picture name="pin" size={28} />
      </View>
      <CardHeadingText>{`Double dip ${task.retailer ?? ''} pts with Location Rewards`}</CardHeadingText>
      <CardText>
        Receive location-based rewarded offers when you visit locations like Walmart, Target and more.
      </CardText>
      <FormButton isPrimary title="Activate Location Rewards" onPress={press(activate)} />
    </ClaimSuccessFrame>
  )
})

const styles = StyleSheet.create({
  tile: { alignSelf: 'center', padding: 6, borderRadius: 10, backgroundColor: theme.ZUVI_VIOLET },
})
