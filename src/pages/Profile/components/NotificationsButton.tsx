import { useEffect, useState } from 'react'
import { FormButton } from '../../../components/FormButton'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppDispatch } from '../../../store/hooks'
import { showFlash } from '../../../utils/flash'
import { areNotificationsAllowed, enableNotifications } from '../notifications'

const STILL_OFF = "Notifications are off. You can allow them in your phone's settings."

export function NotificationsButton() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [isEnabled, setEnabled] = useState(false)

  useEffect(() => void areNotificationsAllowed().then((isAllowed) => isAllowed && setEnabled(true)), [])

  async function enable() {
    if (await dispatch(enableNotifications())) setEnabled(true)
    // A phone that was refused once asks no more, so the button would seem dead.
    else showFlash({ message: STILL_OFF })
  }

  return isEnabled ? (
    <FormButton disabled title="Notifications Enabled" />
  ) : (
    <FormButton isPrimary title="Enable Notifications" onPress={press(enable)} />
  )
}
