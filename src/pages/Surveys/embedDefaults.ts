import { analytics } from '../../analytics/analytics'
import { messageOf } from '../../api/ApiError'
import { theme } from '../../theme/theme'
import { redactAddresses } from '../../utils/redactSecrets'

/** The web view props that forms and AI surveys share. */
export const EMBED_DEFAULTS = {
  label: 'Survey',
  style: { backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  onLinkFailed(address: string, failure: unknown) {
    analytics.trackWithProperties(`Could not open link from typeform embed: ${redactAddresses(address)}`, {
      message: messageOf(failure),
      stack: failure instanceof Error ? failure.stack : undefined,
    })
  },
}
