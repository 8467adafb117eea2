import { StyleSheet, View } from 'react-native'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { useAnnouncement } from '../../../hooks/useAnnouncement'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { cashoutStyles } from '../cashoutStyles'

const NOTICES = {
  payoutIsSlow: {
    title: "We couldn't confirm your cash out yet",
    text: 'It may have gone through. Please keep this page open: it goes on as soon as we know.',
  },
  payoutIsOpen: {
    title: "We couldn't confirm your cash out",
    text: 'It may have gone through. It\'s safe to press "Verify" again: we check first and never cash out twice.',
  },
}

/** Explains above the button why a cash-out does not go on. */
export function StateNotice({ state }: { state: keyof typeof NOTICES }) {
  const { title, text } = NOTICES[state]
  useAnnouncement(`${title}. ${text}`)
  return (
    <View role="alert" style={[cashoutStyles.card, styles.notice]}>
      <Picture name="hourglass" size={34} />
      <View style={styles.words}>
        <CustomText style={styles.title}>{title}</CustomText>
        <CustomText style={styles.text}>{text}</CustomText>
      </View>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', padding: SPACER_4, gap: SPACER_3, marginBottom: SPACER_2 },
  words: { flex: 1, gap: SPACER_1 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_MD, color: theme.DARK_GREY },
})
