import { helpArticleUrl, helpRequestUrl, orLocalPage } from '../../../api/settings'

export const helpUrls = {
  get password() {
    return `${orLocalPage(process.env.EXPO_PUBLIC_GOOGLE_HELP_HOST, 'google-help')}/accounts/answer/41078`
  },
  get twoStepVerification() {
    const host = orLocalPage(process.env.EXPO_PUBLIC_GOOGLE_ACCOUNT_HOST, 'google-account')
    return `${host}/signinoptions/two-step-verification/enroll-welcome`
  },
  get troubleshooting() {
    return helpArticleUrl(process.env.EXPO_PUBLIC_EMAIL_HELP_ARTICLE_NUMBER)
  },
  get supportRequest() {
    return helpRequestUrl(process.env.EXPO_PUBLIC_EMAIL_HELP_FORM_NUMBER)
  },
}
