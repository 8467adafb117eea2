import { useState } from 'react'
import { ScrollView, StyleSheet, View, type TextInputProps } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { TextField } from '../../../components/inputs/TextField'
import { CustomText } from '../../../components/text/CustomText'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { savingsStyles } from '../../Savings/shared/savingsStyles'
import { STATE_CODES, type CreditForm } from '../creditRules'

type Field = Omit<TextInputProps, 'onChange'> & { label: string; position?: 'first' | 'last' }

const FIELDS = {
  first: { label: 'First Name', autoCapitalize: 'words', autoComplete: 'given-name', position: 'first' },
  last: { label: 'Last Name', autoCapitalize: 'words', autoComplete: 'family-name' },
  email: { label: 'Email', keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' },
  phone: { label: 'Phone Number', keyboardType: 'phone-pad', autoComplete: 'tel' },
  street: {
    label: 'Address Line 1',
    placeholder: 'Address 1',
    autoComplete: 'street-address',
    textContentType: 'streetAddressLine1',
  },
  line2: {
    label: 'Address Line 2',
    placeholder: 'Address 2',
    autoComplete: 'postal-address-extended',
    textContentType: 'streetAddressLine2',
  },
  city: { label: 'City', autoComplete: 'postal-address-locality', textContentType: 'addressCity' },
  zip: { label: 'Zip Code', keyboardType: 'phone-pad', autoComplete: 'postal-code', position: 'last' },
} satisfies Record<string, Field>

type Props = {
  form: CreditForm
  refusedField?: keyof CreditForm
  onChange: (field: keyof CreditForm, value: string) => void
  onTyping: (isTyping: boolean) => void
  /** The list of states has been laid out. */
  onListOpened: () => void
}

export function CreditFields({ form, refusedField, onChange, onTyping, onListOpened }: Props) {
  const renderField = (name: keyof typeof FIELDS) => (
    <TextField
      key={name}
      position="middle"
      placeholder={FIELDS[name].label}
      returnKeyType="done"
      // On Android a right-aligned single-line field takes the drags that should scroll the form.
      multiline={os === 'android'}
      submitBehavior="blurAndSubmit"
      style={os === 'android' && styles.multiline}
      {...FIELDS[name]}
      hasError={name === refusedField && !form[name]}
      value={form[name] ?? ''}
      onChangeText={(value) => onChange(name, value)}
      onFocus={() => onTyping(true)}
      onBlur={() => onTyping(false)}
    />
  )
  return (
    <View>
      {(['first', 'last', 'email', 'phone', 'street', 'line2', 'city'] as const).map(renderField)}
      <StatePicker state={form.state} onChoose={(code) => onChange('state', code)} onOpened={onListOpened} />
      {renderField('zip')}
    </View>
  )
}

type PickerProps = { state: string; onChoose: (code: string) => void; onOpened: () => void }

function StatePicker({ state, onChoose, onOpened }: PickerProps) {
  const [isOpen, setOpen] = useState(false)

  function choose(code: string) {
    setOpen(false)
    onChoose(code)
  }

  return (
    <>
      <Touchable
        aria-label={`State ${state}`.trim()}
        aria-expanded={isOpen}
        style={[sharedStyles.firstInputContainer, styles.row]}
        onPress={() => setOpen(!isOpen)}
      >
        <CustomText style={styles.label}>State</CustomText>
        <CustomText style={savingsStyles.text}>{state}</CustomText>
        <Icon name={isOpen ? 'chevron-down' : 'chevron-forward'} size={18} />
      </Touchable>
      {isOpen && (
        <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" onLayout={onOpened} style={styles.picker}>
          {STATE_CODES.map((code) => (
            <Touchable key={code} style={styles.code} onPress={() => choose(code)}>
              <CustomText style={code === state ? savingsStyles.accent : savingsStyles.text}>{code}</CustomText>
            </Touchable>
          ))}
        </ScrollView>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  multiline: { paddingVertical: 20 },
  row: { paddingVertical: 0, gap: 6, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  label: { ...theme.textStyles.BODY_MD_STRONG, flex: 1, color: theme.ZUVI_BLACK },
  picker: {
    height: 150,
    flexGrow: 0,
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: theme.BORDER_COLOR_GREY,
    backgroundColor: 'white',
  },
  code: { height: 42, alignItems: 'center', justifyContent: 'center' },
})
