import { TouchableOpacity, type AccessibilityRole, type Role, type TouchableOpacityProps } from 'react-native'

// On a phone, TouchableOpacity drops `role` and passes on only `accessibilityRole`, where Android throws on a value
// that it does not know. So any other role is announced as a button.
const PHONE_ROLES: (Role & AccessibilityRole)[] = ['link', 'checkbox', 'radio', 'switch', 'tab', 'menuitem', 'none']

/** The base of anything pressable. Needs an `aria-label` if it contains no text. */
export function Touchable({ role = 'button', ...props }: TouchableOpacityProps) {
  const accessibilityRole = PHONE_ROLES.find((known) => known === role) ?? 'button'
  return <TouchableOpacity role={role} accessibilityRole={accessibilityRole} {...props} />
}
