import { nativeModule } from './nativeModule'

export type AlertButton = { text: string; style?: 'default' | 'cancel' | 'destructive'; onPress?: () => void }

export interface Alert {
  /** The system's dialog. Runs the `onPress` of the button pressed and settles with it. Without buttons it has "OK". */
  alert(title: string, message?: string, buttons?: AlertButton[]): Promise<AlertButton>
}

export const Alert = nativeModule<Alert>('Alert', ['alert'])
