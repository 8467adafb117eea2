import { StyleSheet, View } from 'react-native'
import { settings } from '../../../api/settings'
import { CheckBox } from '../../../components/inputs/CheckBox'
import { CustomText } from '../../../components/text/CustomText'
import { SmallPrintLink } from '../../../components/text/SmallPrint'
import { useOnePress } from '../../../hooks/useOnePress'
import { openOutside } from '../../../native/openInApp'
import { theme } from '../../../theme/theme'

export function TermsRow({ isAccepted, onToggle }: { isAccepted: boolean; onToggle: () => void }) {
  const open = useOnePress()(openOutside)
  return (
    <View style={styles.row}>
      <CheckBox
        checked={isAccepted}
        onPress={onToggle}
        accessibilityLabel={isAccepted ? 'Terms Accepted' : 'Checkbox Button Tap to Accept Terms'}
      />
      <CustomText onPress={onToggle} suppressHighlighting style={styles.text}>
        {'I agree to the '}
        <SmallPrintLink title="Privacy Policy" onPress={() => open(settings.privacyUrl)} />
        {' and '}
        <SmallPrintLink title="Terms of Service." onPress={() => open(settings.termsUrl)} />
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 },
  text: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.DARK_GREY },
})
