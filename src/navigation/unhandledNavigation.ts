import type { NavigationAction } from '@react-navigation/native'
import { guarded } from '../analytics/crashLog'
import { Sentry } from '../native/Sentry'

/**
 * Reports a `navigate`, `push` or `replace` whose route no navigator above the caller has. Going back with nowhere to
 * go names no route, and is no fault. The parameters stay out of the report: they may be personal.
 */
export function reportUnhandled({ type, payload }: NavigationAction) {
  if (!payload || !('name' in payload)) return
  // Journeys fail on a console error that starts with these two words.
  const message = `Unhandled navigation: ${type} to "${String(payload.name)}"`
  console.error(message)
  void guarded('reportUnhandled', () => Sentry.captureException(new Error(message)))
}
