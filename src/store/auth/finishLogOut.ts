import { areTokensLeft, removeTokens } from '../../api/tokens'
import { Alert } from '../../native/Alert'

const TRY_AGAIN = 'Try Again'

/** Tells somebody whose phone has no free storage that the log-out will not last, until it does or they give up. */
export async function finishLogOut() {
  while (areTokensLeft()) {
    const pressed = await Alert.alert(
      'Free Some Space',
      "Your phone's storage is full, so Zuvi may sign you in again at its next start. Please free some space, then try again.",
      [{ text: 'Cancel', style: 'cancel' }, { text: TRY_AGAIN }],
    )
    if (pressed.text !== TRY_AGAIN) return
    await removeTokens().catch(() => {})
  }
}
