import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { options: readonly string[]; value?: string; onChange: (value?: string) => void }

/** At most one is on. A second press turns it off. */
export function FilterChips({ options, value, onChange }: Props) {
  return (
    <View style={styles.chips}>
      {options.map((option) => {
        const isOn = option === value
        return (
          <Touchable
            key={option}
            role="checkbox"
            aria-checked={isOn}
            onPress={() => onChange(isOn ? undefined : option)}
            style={[styles.chip, isOn && styles.on]}
          >
            <CustomText style={[styles.text, isOn && styles.textOn]}>{option}</CustomText>
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: semanticSpacing.SPACER_2 },
  chip: {
    flex: 1,
    paddingVertical: semanticSpacing.SPACER_2,
    borderRadius: semanticRadius.RADIUS_FULL,
    backgroundColor: 'white',
  },
  on: { backgroundColor: theme.ZUVI_PURPLE },
  text: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_BLACK, textAlign: 'center' },
  textOn: { color: 'white' },
})
