import { apiClient } from '../../api/apiClient'
import {
  readCashoutInformation,
  readPastCashouts,
  type CashoutInformation,
  type PastCashouts,
} from '../../api/records/cashout'

export async function fetchCashoutInformation() {
  const { data } = await apiClient.get<CashoutInformation>('/cashout', { needs: ['points:number'] })
  return readCashoutInformation(data)
}

export async function fetchPastCashouts() {
  const { data } = await apiClient.get<PastCashouts>('/cashout/all', {
    needs: ['cashouts[].id', 'cashoutReviews?[].id'],
  })
  return readPastCashouts(data)
}

/** Null when it cannot be had. */
export function fetchCashoutLink(cashoutId: number): Promise<string | null> {
  return apiClient
    .get<{ link: string }>(`/cashout/${encodeURIComponent(cashoutId)}/link`, { needs: ['link:text'] })
    .then(
      ({ data }) => data.link,
      () => null,
    )
}
