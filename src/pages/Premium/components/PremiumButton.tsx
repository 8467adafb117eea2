import { StyleSheet } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { Gradient } from '../../../components/gradients/Gradient'
import { CustomText } from '../../../components/text/CustomText'
import { sharedStyles } from '../../../theme/sharedStyles'
import { PREMIUM_GRADIENT } from '../premiumStyles'

type Props = {
  title: string
  /** Leaves out the gradient, for the offer's light look. */
  isPlain?: boolean
  disabled?: boolean
  onPress: () => void
}

export function PremiumButton({ title, isPlain, disabled, onPress }: Props) {
  if (isPlain || disabled) return <FormButton isPrimary title={title} disabled={disabled} onPress={onPress} />
  return (
    <Touchable aria-label={title} activeOpacity={0.7} onPress={() => onPress()}>
      <Gradient {...PREMIUM_GRADIENT} style={[sharedStyles.primaryButton, styles.button]}>
        <CustomText style={sharedStyles.primaryTitle}>{title}</CustomText>
      </Gradient>
    </Touchable>
  )
}

const styles = StyleSheet.create({ button: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' } })
