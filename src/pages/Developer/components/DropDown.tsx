import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useToggle } from '../../../hooks/useToggle'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props<Option> = {
  /** Its name for screen readers. */
  label: string
  options: readonly Option[]
  value: string | undefined
  /** What the closed field reads, where that is not the value itself. */
  shown?: string
  onPick: (option: Option) => void
  style?: StyleProp<ViewStyle>
}

/** A field that unfolds its options beneath itself. */
export function DropDown<Option extends string>({
  label,
  options,
  value,
  shown = value,
  onPick,
  style,
}: Props<Option>) {
  const [isOpen, toggle] = useToggle(false)

  function pick(option: Option) {
    toggle()
    onPick(option)
  }

  return (
    <View style={[styles.frame, style]}>
      <Touchable role="combobox" aria-label={label} aria-expanded={isOpen} onPress={toggle} style={styles.row}>
        <CustomText style={styles.text}>{shown}</CustomText>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} />
      </Touchable>
      {isOpen &&
        options.map((option) => (
          <Touchable
            key={option}
            role="option"
            aria-selected={option === value}
            onPress={() => pick(option)}
            style={[styles.row, styles.option, option === value && styles.chosen]}
          >
            <CustomText style={[styles.text, option === value && styles.chosenText]}>{option}</CustomText>
          </Touchable>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderColor: theme.BORDER_COLOR_GREY, borderRadius: 10, overflow: 'hidden' },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: semanticSpacing.SPACER_3 },
  option: { borderTopWidth: 1, borderTopColor: theme.BORDER_COLOR_GREY, backgroundColor: 'white' },
  chosen: { backgroundColor: '#f0f0ff' },
  text: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.ZUVI_BLACK },
  chosenText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
})
