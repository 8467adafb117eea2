import { Alert } from '../../src/native/Alert'
import { standIn } from '../standIn'

/** The outcomes are the texts of the buttons: `phone.next('Alert.alert', 'Settings')`. */
export const alert = standIn(Alert, (phone) => ({
  async alert(title, message, given) {
    const buttons = given?.length ? given : [{ text: 'OK' }]
    const { outcome } = await phone.ask('Alert.alert', {
      title,
      text: message,
      isDialog: true,
      outcomes: Object.fromEntries(buttons.map(({ text }) => [text, text])),
      destructive: buttons.filter(({ style }) => style === 'destructive').map(({ text }) => text),
    })
    const pressed = buttons.find(({ text }) => text === outcome)
    if (!pressed) throw new Error(`The alert "${title}" has no button "${outcome}"`)
    pressed.onPress?.()
    return pressed
  },
}))
