import { orLocal } from './config'

/** The URL that the build sets or, in "dev", the local server's fake of that page. */
export const orLocalPage = (setting: string | undefined, page: string) => orLocal(setting, `/site/${page}`)

/** External URLs that several features open. */
export const settings = {
  get privacyUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_PRIVACY_URL, 'privacy')
  },
  get privacyPolicyUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_PRIVACY_POLICY_URL, 'privacy-policy')
  },
  get participatingBusinessesUrl() {
    return `${settings.privacyPolicyUrl}#participating-businesses`
  },
  get webAppPrivacyUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_WEB_APP_PRIVACY_URL, 'web-app/privacy')
  },
  /** Where a user asks for what was collected to be deleted. */
  get privacyChoicesUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_PRIVACY_CHOICES_URL, 'privacy-choices')
  },
  /** The list of the apps that app-usage data covers. */
  get appUsageListUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_APP_USAGE_LIST_URL, 'app-usage-data')
  },
  get termsUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_TERMS_URL, 'terms')
  },
  get helpCenterUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_HELP_CENTER_URL, 'help')
  },
  get missingPointsArticleUrl() {
    return orLocalPage(process.env.EXPO_PUBLIC_MISSING_POINTS_ARTICLE_URL, 'missing-points')
  },
  /** The origin that partners' web SDKs see as the embedding site: the production API's, in every environment. */
  get embeddingOrigin() {
    const productionApi = process.env.EXPO_PUBLIC_API_URL_PROD
    return orLocal(productionApi && new URL(productionApi).origin, '')
  },
  get supportEmail() {
    return process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@zuvi.example'
  },
}

const helpCenterPage = (path: string) =>
  `${orLocalPage(process.env.EXPO_PUBLIC_HELP_CENTER_HOST, 'help')}/hc/en-us/${path}`

export const helpArticleUrl = (number?: string) => helpCenterPage(`articles/${number || 0}`)
export const helpRequestUrl = (formNumber?: string) => helpCenterPage(`requests/new?ticket_form_id=${formNumber || 0}`)
