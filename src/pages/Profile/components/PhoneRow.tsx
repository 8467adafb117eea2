import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { useOwnNumber } from '../../../hooks/useOwnNumber'
import { getCurrentUser } from '../../../store/auth/authOperations'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

/** The account's number. It leads to the change of number, or says why there is none. */
export function PhoneRow() {
  const navigation = useNavigation()
  const press = useOnePress()
  const fixed = useRef<SheetHandle>(null)
  const phoneNumber = useOwnNumber()
  // After a change whose answer was lost, nobody should sign in with the number that the store still has.
  useLoad(getCurrentUser)
  const canChange = useAppSelector((state) => state.zuvi.controls.phoneUpdateEnabled)

  const change = () => (canChange ? navigation.navigate('PhoneUpdate') : fixed.current?.open())

  return (
    <>
      <Touchable activeOpacity={0.7} onPress={() => press(change)()} style={[sharedStyles.inputContainer, styles.row]}>
        <CustomText style={styles.label}>Phone Number</CustomText>
        <CustomText style={styles.number}>{phoneNumber ?? 'Checking…'}</CustomText>
        <Icon name="chevron-forward" size={18} color={theme.colors.ICON_SECONDARY} />
      </Touchable>
      <MessageSheet
        ref={fixed}
        title="For security reasons, your phone number can’t be changed."
        message="If you have questions, contact our Support team via the Help Center in the sidebar."
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 0, gap: semanticSpacing.SPACER_1, marginTop: semanticSpacing.SPACER_2 },
  label: { ...theme.textStyles.BODY_MD_STRONG, flex: 1, color: theme.colors.TEXT_PRIMARY },
  number: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_PRIMARY },
})
