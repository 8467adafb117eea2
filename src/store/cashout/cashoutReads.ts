import { apiClient } from '../../api/apiClient'
import { CashoutInformation, CashoutLinkAnswer, PastCashouts, type CashoutRecord } from '../../api/records/cashout'

export async function fetchCashoutInformation() {
  const { data } = await apiClient.get('/cashout', { schema: CashoutInformation })
  return data
}

export async function fetchPastCashouts() {
  const { data } = await apiClient.get('/cashout/all', { schema: PastCashouts })
  return data
}

/** Null if the link is unavailable. */
export function fetchCashoutLink(cashoutId: CashoutRecord['id']): Promise<string | null> {
  return apiClient.get(`/cashout/${encodeURIComponent(cashoutId)}/link`, { schema: CashoutLinkAnswer }).then(
    ({ data }) => data.link,
    () => null,
  )
}
