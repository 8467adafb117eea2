import { StyleSheet, View } from 'react-native'
import { Toggle } from '../../../components/inputs/Toggle'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** A permission whose switch can only be turned on. */
export function RepairRow({ label, isOn, onTurnOn }: { label: string; isOn: boolean; onTurnOn: () => void }) {
  return (
    <View style={styles.row}>
      <CustomText style={styles.label}>{label}</CustomText>
      <Toggle label={label} value={isOn} disabled={isOn} onColor="#71D48E" onValueChange={() => onTurnOn()} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: semanticSpacing.SPACER_4,
    borderRadius: 8,
    backgroundColor: 'white',
  },
  label: { ...theme.textStyles.BODY_MD, flex: 1 },
})
