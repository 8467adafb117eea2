import { useAppSelector } from '../../../store/hooks'

export function useAutoInsuranceAccounts() {
  const accounts = useAppSelector(({ autoInsurance }) => autoInsurance.accounts)
  return {
    latestAutoInsuranceAccount: accounts.at(0) ?? null,
    hasAtleastOneTrellisSavedAccount: accounts.length > 0,
  }
}
