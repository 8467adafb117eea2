import { analytics } from '../analytics/analytics'
import { useOnePress } from './useOnePress'

/** `useOnePress` for a page whose every button sends an event first: `onPress={press('Done Clicked', leave)}`. */
export function useTrackedPress() {
  const press = useOnePress()
  return (event: string, work: () => unknown, properties?: Record<string, unknown>) =>
    press(() => {
      if (properties) analytics.trackWithProperties(event, properties)
      else analytics.track(event)
      return work()
    })
}
