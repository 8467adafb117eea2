import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { CustomText } from '../../components/text/CustomText'
import { useOnePress } from '../../hooks/useOnePress'
import { getCurrentUser } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'
import { verifyAndUpdateNumber } from '../../store/phoneVerification/phoneVerificationOperations'
import { theme } from '../../theme/theme'
import { nationalNumber } from '../../utils/mask'
import { CodeForm } from '../SignIn/shared/CodeForm'

export function PhoneUpdateVerify() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [newNumber, setNewNumber] = useState<string>()

  if (newNumber === undefined) {
    return (
      <CodeForm
        verify={async (typed) => {
          await dispatch(verifyAndUpdateNumber(typed)).unwrap()
          void dispatch(getCurrentUser())
          setNewNumber(typed.phoneNumber)
        }}
      />
    )
  }
  return (
    <SuccessPage
      edges={['bottom']}
      message="You've updated your phone number to"
      loops
      footer={<FormButton isPrimary title="Finish" onPress={press(() => navigation.navigate('EditProfile'))} />}
    >
      <CustomText style={styles.number}>{nationalNumber(newNumber)}</CustomText>
    </SuccessPage>
  )
}

const styles = StyleSheet.create({
  number: { ...theme.textStyles.HEADING_SM, color: theme.ZUVI_PURPLE },
})
