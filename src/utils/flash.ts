import { createListeners } from './listeners'

export type Flash = {
  message: string
  type?: 'default' | 'success' | 'danger'
  backgroundColor?: string
  textStyle?: { color?: string; fontSize?: number; fontFamily?: string }
  /** How long it stays, in milliseconds. */
  duration?: number
  /** For a message about a field: it goes as soon as another page comes to the front. */
  endsWithPage?: boolean
}

const listeners = createListeners<Flash>()

/** Shows a short message at the top of the screen, in place of the one before. */
export function showFlash(flash: Flash) {
  listeners.notify(flash)
}

/** For an error that has no message of its own. */
export const GENERAL_FAILURE = 'There has been an error. Please try again'

export const flashFailure = (options?: Pick<Flash, 'endsWithPage'>) =>
  showFlash({ message: GENERAL_FAILURE, type: 'danger', ...options })

export const onFlash = listeners.subscribe
