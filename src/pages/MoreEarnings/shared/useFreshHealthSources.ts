import { useLoad } from '../../../hooks/useLoad'
import { getHealthSources } from '../../../store/health/healthOperations'
import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'

/** Fetches what the health card of `OldMoreEarningsList` shows. For the page that renders the list. */
export function useFreshHealthSources() {
  useLoad(getHealthSources, { enabled: useIsHealthOffered() })
}
