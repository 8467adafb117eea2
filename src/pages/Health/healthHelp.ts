import { settings } from '../../api/settings'

/** The help centre's pages about health links. Without their ids, its home page and its general form open. */
export const healthHelp = {
  get articleUrl() {
    const id = process.env.EXPO_PUBLIC_HEALTH_HELP_ARTICLE_ID
    return settings.helpCenterUrl + (id ? `/articles/${encodeURIComponent(id)}` : '')
  },
  get requestUrl() {
    const id = process.env.EXPO_PUBLIC_HEALTH_TICKET_FORM_ID
    return `${settings.helpCenterUrl}/requests/new${id ? `?ticket_form_id=${encodeURIComponent(id)}` : ''}`
  },
}
