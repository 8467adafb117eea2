/*
 * Shows which screenshots a ticket needs and leads on to the choice of goals. There is nothing to
 * tick, so the button is enabled from the start. The lists are drawn straight from `PROOFS`, with
 * its keys as the headings.
 */
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { theme } from '../../theme/theme'
import { os } from '../../utils/platform'
import { TextList } from '../Offers/shared/TextList'
import { ReviewPage } from './components/ReviewPage'

/**
 * Worked out once when the module loads, which is enough because the system cannot change while
 * the app runs. Outside iOS the empty array adds no line, so games show two proofs instead of
 * three. The order of the keys is the order on the page.
 */
const PROOFS = {
  'For Games:': [
    ...(os === 'ios' ? ['Screentime or playtime in the game app'] : []),
    'Proof of achieving the goal in the game',
    'For in-app purchase rewards, the purchase receipt showing date and amount',
  ],
  'For Offers:': [
    'Confirmation of your sign-up with date and time stamp',
    'Proof of any purchase, deposit or action that was required',
  ],
}

export function SupportReviewRequirements() {
  // The goals page needs this offer for its list. `ReviewPage` reads the same parameter by itself
  // for its events, so the route has to carry it under this name.
  const { offer } = useParams<'SupportReviewRequirements'>()
  const navigation = useNavigation()

  return (
    <ReviewPage
      headline="Review requirements for support tickets"
      onNext={() => navigation.navigate('SupportGamesOffersGoals', { offer })}
    >
      <CustomText style={styles.text}>
        All missing PTS tickets must provide the following information in screenshots:
      </CustomText>
      {Object.entries(PROOFS).map(([title, lines]) => (
        <View key={title} style={styles.group}>
          <CustomText style={[styles.text, theme.textStyles.BODY_LG_STRONG]}>{title}</CustomText>
          <TextList lines={lines} textStyle={styles.text} />
        </View>
      ))}
      <CustomText style={styles.text}>
        Failure to provide the required information will result in rejection of your request.
      </CustomText>
    </ReviewPage>
  )
}

const styles = StyleSheet.create({
  group: { gap: 4, marginVertical: 8 },
  text: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_PRIMARY },
})
