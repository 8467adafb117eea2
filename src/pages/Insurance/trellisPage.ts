import { orLocalPage, settings } from '../../api/settings'
import { withQuery } from '../../utils/webAddress'

/** JSON that cannot end the script element it stands in. */
const asScriptValue = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')

/** What the page posts when the partner's script has not loaded. */
export const NOT_LOADED = 'notLoaded'

/**
 * Our own page, which opens the partner's window and forwards its three callbacks to the app as JSON. An old web view
 * drops the whole script for a `?.` in it.
 */
export function trellisPage(userId: number | null) {
  const options = {
    urlTrackingParams: withQuery('', { utm_source: 'zuvi', external_partner_id: userId }),
    trellisClientId: process.env.EXPO_PUBLIC_TRELLIS_CLIENT_ID ?? '',
    user: { client_user_id: userId },
    closeConfirmation: true,
  }
  return {
    baseUrl: settings.embeddingOrigin,
    html: `<!doctype html>
<html lang="en" style="background: #FAFAFA">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<script src="${orLocalPage(process.env.EXPO_PUBLIC_TRELLIS_SDK_URL, 'trellis.js')}"></script>
<body>
<script>
  const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message))
  if (!window.Savvy) window.ReactNativeWebView.postMessage('${NOT_LOADED}')
  else window.Savvy.configure({
    ...${asScriptValue(options)},
    onEvent: (name, metadata) => post({ event: 'onEvent', name, metadata }),
    onConnect: (connectionId, metadata) => post({ event: 'onConnect', connectionId, metadata }),
    onClose: (error, metadata) => post({ event: 'onClose', error, metadata }),
  }).open()
</script>`,
  }
}
