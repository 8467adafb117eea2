import { useContext, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { Spinner } from '../../components/feedback/Spinner'
import { Icon } from '../../components/icons/Icon'
import { CustomText } from '../../components/text/CustomText'
import { RoverContext } from '../../hooks/retailers/RoverContext'
import { useOnePress } from '../../hooks/useOnePress'
import { unlinkAndLogOut } from '../../store/auth/unlinkAndLogOut'
import { useAppDispatch } from '../../store/hooks'
import { theme } from '../../theme/theme'

const FADED = 'rgba(14, 14, 14, 0.5)'

export function LogOut() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const { logoutAll } = useContext(RoverContext)
  const [isLeaving, setLeaving] = useState(false)

  // Never reset: the sidebar unmounts at log-out.
  function logOut() {
    setLeaving(true)
    return dispatch(unlinkAndLogOut(logoutAll))
  }

  return (
    <Touchable aria-label="Log Out" aria-busy={isLeaving} onPress={press(logOut)} style={styles.row}>
      {isLeaving ? <Spinner color={FADED} /> : <Icon name="log-out" size={20} color={FADED} />}
      <CustomText style={styles.text}>Log Out</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 5 },
  text: { fontFamily: theme.FONT_FAMILY_MEDIUM, fontSize: 16, color: FADED },
})
