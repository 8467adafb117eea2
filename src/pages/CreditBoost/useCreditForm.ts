import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import type { ExperianRequest } from '../../api/records/task'
import { useCatchSecondTap } from '../../components/layout/SecondTapGuard'
import { useOnePress } from '../../hooks/useOnePress'
import { readPhoneNumber } from '../../hooks/usePhoneNumber'
import { useTyped } from '../../hooks/useTyped'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getExperianToken } from '../../store/task/taskOperations'
import { isEmailAddress } from '../../utils/email'
import { flashFailure } from '../../utils/flash'
import { isForeignNumber } from '../../utils/mask'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'
import { enrolmentAddress, filledForm, shortPhone, tokenRequest, type CreditForm } from './creditRules'

/** The form's values, and the way from "Continue" to the bureau's page and back. */
export function useCreditForm() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const user = useAppSelector(({ auth }) => auth.currentUser)
  const [changes, setChanges, newest] = useTyped<Partial<CreditForm>>({})
  const [error, setError] = useState<{ field: keyof CreditForm; message: string }>()
  /** The details that the bureau's page was opened with. */
  const [sentRequest, setSentRequest] = useState<ExperianRequest>()

  const form = filledForm(user, changes)
  const change = (field: keyof CreditForm, value: string) =>
    setChanges({ ...newest(), [field]: field === 'phone' ? shortPhone(value) : value })

  function refuse(field: keyof CreditForm, message: string) {
    change(field, '')
    setError({ field, message })
  }

  async function showBrowser(request: ExperianRequest) {
    const outcome = await dispatch(getExperianToken(request))
    // The root modal reports a failure.
    if (!getExperianToken.fulfilled.match(outcome) || !navigation.isFocused()) return
    analytics.track('[CreditBoost] Affiliate Link Opened')
    await openPartnerPage(enrolmentAddress(outcome.payload, user.id), { dismissButtonStyle: 'close' })
    catchSecondTap()
    setSentRequest(request)
  }

  async function handleSubmit() {
    const form = filledForm(user, newest())
    if (!isEmailAddress(form.email)) return refuse('email', 'The email address you provided is not valid')
    try {
      const phone = await readPhoneNumber(form.phone)
      // Cut to the length of a US number, a foreign one would be a stranger's.
      if (isForeignNumber(form.phone) || !phone?.isValid())
        return refuse('phone', 'The phone number you provided is not valid')
      await showBrowser(tokenRequest(form, phone.nationalNumber))
    } catch {
      flashFailure()
    }
  }

  async function reopen() {
    analytics.track('[CreditBoost] Browser Relaunched')
    if (sentRequest) await showBrowser(sentRequest)
  }

  return { form, change, error, hasReturned: !!sentRequest, submit: press(handleSubmit), reopen: press(reopen) }
}
