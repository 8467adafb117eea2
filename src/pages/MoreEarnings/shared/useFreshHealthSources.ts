import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'
import { useLoad } from '../../../hooks/useLoad'
import { getHealthSources } from '../../../store/health/healthOperations'

/** Fetches what the health card of `OldMoreEarningsList` shows. For the page that renders the list. */
export function useFreshHealthSources() {
  useLoad(getHealthSources, { enabled: useIsHealthOffered() })
}
