import { orLocalPage, settings } from '../../api/settings'

export type WidgetOptions = { hideHeaders?: boolean; hideFooter?: boolean; opacity?: number; buttonText?: string }

export const SUBMITTED = 'onSubmit'
export const READY = 'onReady'
export const MISSING = 'onMissing'

const NOT_LOADED = "The form couldn't be loaded. Please close it and try again."

/** Our own page, which loads the form library. It runs under the production host in every environment. */
export function typeformPage() {
  const library = orLocalPage(process.env.EXPO_PUBLIC_TYPEFORM_LIBRARY_URL, 'typeform.js')
  return {
    baseUrl: settings.embeddingOrigin,
    html: `<!doctype html>
<html lang="en" style="height: 100%">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<script src="${library}"></script>
<body style="height: 100%; margin: 0; background: #FAFAFA; font: 16px/24px sans-serif; text-align: center">
<div id="typeform-embed" style="height: 100%; display: grid; align-items: center">Loading...</div>`,
  }
}

/** Embeds the form in that page. External values are JSON-encoded, so they cannot break out of a string literal. */
export const widgetScript = (url: string, options: WidgetOptions) => `{
  const element = document.getElementById('typeform-embed')
  const report = (news) => () => window.ReactNativeWebView.postMessage(news)
  const reports = { onSubmit: report('${SUBMITTED}'), onReady: report('${READY}') }
  const options = { ...${JSON.stringify({ mode: 'popup', ...options })}, ...reports }
  if (window.typeformEmbed) window.typeformEmbed.makeWidget(element, ${JSON.stringify(url)}, options)
  else if (element) {
    element.textContent = ${JSON.stringify(NOT_LOADED)}
    element.style.padding = '0 32px'
    report('${MISSING}')()
  }
  const closeButton = document.querySelector('[data-qa="close-button-mobile"]')
  if (closeButton) closeButton.style.visibility = 'hidden'
}
true`
