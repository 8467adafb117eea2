import { useHealthKitExperiment } from '../../hooks/experiments/useHealthKitExperiment'
import { useStack } from '../../hooks/navigation'
import { useHoldLinksDuring } from '../../hooks/useHoldLinks'
import type { HealthPlatform } from '../../store/health/healthPlatforms'
import { linkHealth, paysLinkBonus } from '../../store/health/linkHealth'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { flashFailure } from '../../utils/flash'

type Next = { firstTimeLink: boolean | undefined; onLinked: () => void; onNoAccess: () => void }

/** Links the platform, and opens the next page. */
export function useHealthLink({ type }: HealthPlatform) {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const { cohortName } = useHealthKitExperiment()

  const [link, isLinking] = useHoldLinksDuring(async ({ firstTimeLink, onLinked, onNoAccess }: Next) => {
    const outcome = await dispatch(linkHealth(type, cohortName))
    if (outcome === 'notSaved') flashFailure()
    if (outcome === 'linked') onLinked()
    if (outcome === 'noAccess') onNoAccess()
    if (outcome === 'noConsent') stack.navigate('HealthRewardsDataDividendsOptInPageOne', { firstTimeLink })
  })

  return { link, isLinking }
}

/** Links again from a troubleshooting page. */
export function useLinkRetest(platform: HealthPlatform, optInFlow: boolean | undefined) {
  const { type } = platform
  const stack = useStack()
  const store = useAppStore()
  const { link, isLinking } = useHealthLink(platform)

  function retest() {
    const firstTimeLink = paysLinkBonus(store.getState(), type)
    return link({
      firstTimeLink,
      onLinked: () => stack.navigate(`${type}RewardsSuccess`, { firstTimeLink, relinkFlow: !optInFlow }),
      onNoAccess: () =>
        optInFlow ? stack.navigate(`${type}Error`, { optInFlow }) : stack.navigate(`${type}NoDataFound`),
    })
  }

  return { retest, isLinking }
}
