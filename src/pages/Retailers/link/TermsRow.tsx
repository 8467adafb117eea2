import { StyleSheet, View } from 'react-native'
import { CheckBox } from '../../../components/inputs/CheckBox'
import { PrivacyAndTerms } from '../../../components/text/Agreement'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export function TermsRow({ isAccepted, onToggle }: { isAccepted: boolean; onToggle: () => void }) {
  return (
    <View style={styles.row}>
      <CheckBox
        checked={isAccepted}
        onPress={onToggle}
        accessibilityLabel={isAccepted ? 'Terms Accepted' : 'Checkbox Button Tap to Accept Terms'}
      />
      <CustomText onPress={onToggle} suppressHighlighting style={styles.text}>
        {'I agree to the '}
        <PrivacyAndTerms />
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 },
  text: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.DARK_GREY },
})
