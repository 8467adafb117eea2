import { Keyboard, StyleSheet, View } from 'react-native'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import type { CardForm } from '../cardRules'
import { PrivateField } from './PrivateField'

type Props = { form: CardForm; isCredit: boolean; hasError: boolean; onTouch: () => void }

/** A card form that accepts no input: each field blurs immediately and ignores changes. */
export function CardFields({ form, isCredit, hasError, onTouch }: Props) {
  function onFocus() {
    Keyboard.dismiss()
    onTouch()
  }

  return (
    <View style={styles.form}>
      <PrivateField
        aria-label="Card Number"
        mask="9999 9999 9999 9999"
        placeholder="0000 0000 0000 0000"
        value={form.number}
        hasError={hasError}
        onFocus={onFocus}
        right={
          isCredit ? (
            <CustomText style={styles.brands}>Visa · Mastercard · Amex</CustomText>
          ) : (
            <Picture name="card" size={32} label="Debit card" />
          )
        }
      />
      <PrivateField label="Name on Card" placeholder="First and Last Name" value={form.name} onFocus={onFocus} />
      <View style={styles.pair}>
        <PrivateField
          label="Expiry Date"
          mask="99/99"
          placeholder="MM/YY"
          value={form.expiry}
          onFocus={onFocus}
          containerStyle={styles.expiry}
        />
        <PrivateField
          label="CVC"
          mask="9999"
          placeholder="000"
          value={form.cvc}
          onFocus={onFocus}
          containerStyle={styles.cvc}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: semanticSpacing.SPACER_2 },
  brands: { ...theme.textStyles.BODY_XS_STRONG, color: theme.colors.TEXT_SECONDARY },
  pair: { flexDirection: 'row', gap: semanticSpacing.SPACER_2 },
  expiry: { flex: 3 },
  cvc: { flex: 2 },
})
