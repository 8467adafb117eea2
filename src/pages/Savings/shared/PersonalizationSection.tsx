import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Section } from '../../../components/layout/Section'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { fetchFeatures } from '../../../store/feature/featureOperations'
import { PersonalizationCardList } from '../components/PersonalizationCardList'
import { savingsStyles } from './savingsStyles'

/** "Your Savings": the cards that the server chose for this user, and the credit score. */
export function PersonalizationSection({ hideTitle }: { hideTitle?: boolean }) {
  const navigation = useNavigation()
  const press = useOnePress()
  useLoad(fetchFeatures, { refetch: 'never' })

  function openCreditBoost() {
    analytics.track('[CreditBoost] Task Card CTA Clicked')
    navigation.navigate('CreditBoost')
  }

  return (
    <Section title="Your Savings" hideTitle={hideTitle} childrenStyle={savingsStyles.list}>
      <PersonalizationCardList />
      <TaskItem
        themeType="Light"
        earnings="1K"
        earningsType="PTS"
        description="FICO® Score"
        details="Enroll & get 1,000 pts"
        buttonText="Boost"
        onPress={press(openCreditBoost)}
      />
    </Section>
  )
}
