import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { useOnePress } from '../../hooks/useOnePress'
import { logout } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'
import { DeveloperPage } from './components/DeveloperPage'
import { PlainField } from './components/PlainField'
import { impersonate } from './impersonate'

export function GhostMode() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [token, setToken] = useState('')

  return (
    <DeveloperPage
      title="Ghost Mode"
      onLeave={() => setToken('')}
      footer={
        <>
          <FormButton isPrimary title="Start Session" onPress={press(() => dispatch(impersonate(token)))} />
          <FormButton title="Reset & Logout" onPress={press(() => dispatch(logout({ isUserInitiated: true })))} />
        </>
      }
    >
      <PlainField
        multiline
        submitBehavior="blurAndSubmit"
        placeholder="Enter Token"
        value={token}
        onChangeText={setToken}
        style={styles.token}
        containerStyle={styles.field}
      />
    </DeveloperPage>
  )
}

const styles = StyleSheet.create({
  field: { height: 140 },
  token: { alignSelf: 'stretch', height: 'auto', paddingVertical: 12, lineHeight: 18, textAlignVertical: 'top' },
})
