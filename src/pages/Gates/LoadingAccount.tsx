import { StyleSheet } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Spinner } from '../../components/feedback/Spinner'
import { MessagePage } from '../../components/layout/MessagePage'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { getCurrentUser } from '../../store/auth/authOperations'
import { unlinkAndLogOut } from '../../store/auth/unlinkAndLogOut'
import { useAppDispatch } from '../../store/hooks'
import { logoutAll } from '../../store/linkedAccount/rover/roverSession'

/** Shows while there is a session but no user record. The root navigator replaces it once the record arrives. */
export function LoadingAccount() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const { status, retry } = useLoad(getCurrentUser)

  const logOut = () => dispatch(unlinkAndLogOut(() => dispatch(logoutAll())))

  if (status === 'loading' || status === 'loaded') return <Spinner size="large" style={StyleSheet.absoluteFill} />
  return (
    <MessagePage
      picture="warning"
      title="We couldn't load your account"
      message="Please check your connection. We'll keep trying."
      footer={
        <>
          <FormButton isPrimary title="Try again" onPress={retry} />
          <FormButton buttonType="clear" title="Log out" onPress={press(logOut)} />
        </>
      }
    />
  )
}
