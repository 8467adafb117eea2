import type { CurrentUser } from '../../api/records/user'
import { orLocalPage } from '../../api/settings'
import { hiddenFields } from '../Surveys/shared/hiddenFields'

export function featureFormAddress(
  formId: string,
  { id, email, firstName }: Pick<CurrentUser, 'id' | 'email' | 'firstName'>,
) {
  const host = orLocalPage(process.env.EXPO_PUBLIC_TYPEFORM_FORM_HOST, 'form')
  const fields = hiddenFields({ userid: id, emailaddress: email, firstname: firstName, 'typeform-welcome': 0 })
  return `${host}/to/${encodeURIComponent(formId).replaceAll("'", '%27')}#${fields}`
}
