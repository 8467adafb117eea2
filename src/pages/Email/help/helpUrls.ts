import { orLocalPage } from '../../../api/settings'

const helpCenter = () => `${orLocalPage(process.env.EXPO_PUBLIC_HELP_CENTER_HOST, 'help')}/hc/en-us`

export const helpUrls = {
  get password() {
    return `${orLocalPage(process.env.EXPO_PUBLIC_GOOGLE_HELP_HOST, 'google-help')}/accounts/answer/41078`
  },
  get twoStepVerification() {
    const host = orLocalPage(process.env.EXPO_PUBLIC_GOOGLE_ACCOUNT_HOST, 'google-account')
    return `${host}/signinoptions/two-step-verification/enroll-welcome`
  },
  get troubleshooting() {
    return `${helpCenter()}/articles/${process.env.EXPO_PUBLIC_EMAIL_HELP_ARTICLE_NUMBER || 0}`
  },
  get supportRequest() {
    return `${helpCenter()}/requests/new?ticket_form_id=${process.env.EXPO_PUBLIC_EMAIL_HELP_FORM_NUMBER || 0}`
  },
}
