import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = {
  label: string
  emoji?: string
  /** "radio" where one answer counts, "checkbox" where several may. */
  role: 'radio' | 'checkbox'
  isChosen: boolean
  disabled?: boolean
  onPress: () => void
}

export function ChoiceRow({ label, emoji, isChosen, ...rest }: Props) {
  return (
    <Touchable
      aria-label={label}
      aria-checked={isChosen}
      activeOpacity={0.7}
      style={[choiceStyles.row, isChosen && choiceStyles.chosen]}
      {...rest}
    >
      <CustomText style={[choiceStyles.label, isChosen && choiceStyles.chosenLabel]}>
        {emoji ? `${label} ${emoji}` : label}
      </CustomText>
    </Touchable>
  )
}

export const choiceStyles = StyleSheet.create({
  row: {
    height: 56,
    marginTop: semanticSpacing.SPACER_3,
    paddingHorizontal: semanticSpacing.SPACER_3,
    justifyContent: 'center',
    backgroundColor: 'white',
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1,
    borderColor: 'white',
  },
  chosen: { borderColor: theme.ZUVI_PURPLE },
  label: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  chosenLabel: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
