import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector, useHasRead } from '../../../store/hooks'
import { getExtensionActivity } from '../../../store/linkedAccount/linkedAccountOperations'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { claimFeedStyles } from '../../Claims/shared/claimFeedStyles'
import { EarningCard } from '../components/EarningCard'
import { HealthRewardsTaskItem } from '../components/HealthRewardsTaskItem'
import { LocationRewardsListItem } from '../components/LocationRewardsListItem'

export function OldMoreEarningsList() {
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const hasExtension = useAppSelector((state) => !!state.linkedAccount.lastExtensionActiveDate)
  const isExtensionRead = useHasRead(getExtensionActivity)
  const offersHealth = useIsHealthOffered()

  return (
    <Section title="More Earnings" childrenStyle={styles.cards}>
      {userId !== null && <LocationRewardsListItem />}
      {offersHealth && <HealthRewardsTaskItem />}
      <SideHustlesCard />
      {isExtensionRead && !hasExtension && <BrowserExtensionMoreEarningsCard />}
    </Section>
  )
}

function SideHustlesCard() {
  const navigation = useNavigation()
  const press = useOnePress()

  function browse() {
    analytics.trackWithProperties('Gigwork CTA Clicked', { source: 'YourSavings' })
    navigation.navigate('Gigwork')
  }

  return (
    <TaskItem
      themeType="Gradient"
      earnings={<CustomText style={claimFeedStyles.emojiLarge}>💸</CustomText>}
      description="Side Hustles"
      details="Find ways to earn cash"
      buttonText="Browse"
      onPress={press(browse)}
    />
  )
}

function BrowserExtensionMoreEarningsCard() {
  const navigation = useNavigation()

  function install() {
    analytics.trackWithProperties('Browser Extension CTA Clicked', { type: 'moreEarnings' })
    navigation.navigate('BrowserExtension')
  }

  return (
    <EarningCard
      earnings="400"
      earningsType="PTS"
      description="Browser Rewards"
      details="Install Zuvi's extension"
      buttonText="Install"
      onPress={install}
    />
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
