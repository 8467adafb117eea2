/*
 * Reminds the user which reward can be considered, then opens the ticket. The link was finished on
 * the page with the goals and arrives in the route's parameters; it also goes into the tracked
 * event.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { theme } from '../../theme/theme'
import { ReviewPage } from './components/ReviewPage'
import { openSupportLink } from './openSupportLink'

export function SupportReviewGoalsReminder() {
  const { link } = useParams<'SupportReviewGoalsReminder'>()
  const navigation = useNavigation()

  // `ReviewPage` calls this after tracking the press. Moving to the task list right away means
  // that the user does not come back to this step from the ticket.
  function openTicket() {
    openSupportLink(link)
    navigation.navigate('TaskList')
  }

  return (
    <ReviewPage headline="Reminder" nextProperties={{ link }} onNext={openTicket}>
      <CustomText style={styles.text}>
        Only the <CustomText style={theme.textStyles.BODY_LG_STRONG}>first missed/untracked reward</CustomText> can be
        considered for support.
      </CustomText>
    </ReviewPage>
  )
}

const styles = StyleSheet.create({
  text: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
